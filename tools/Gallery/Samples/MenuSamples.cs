/*
 * Maps the names of menu popups to actions that fire their signals. The popups about one match or
 * chat get the shared Amelie profile, while those for avatar and language need no data.
 */
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class MenuSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(MatchViewPopup)] = () => Fire(new ShowMatchPopupSignal { ProfileData = Amelie }),
        [nameof(RemoveChatViewPopup)] = () => Fire(new ShowRemoveChatPopupSignal { ProfileData = Amelie }),
        [nameof(SelectAvatarViewPopup)] = () => Fire(new ShowSelectAvatarPopupSignal()),
        [nameof(SelectLanguageViewPopup)] = () => Fire(new ShowSelectLanguagePopupSignal()),
        [nameof(ShowPauseChatViewPopup)] = () => Fire(new ShowPauseChatPopupSignal { ProfileData = Amelie }),
    };
}
