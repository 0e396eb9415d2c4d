/*
 * Maps three chat popups to actions that open them, two by firing a signal and one directly
 * through the popup manager.
 */
using Kestrune.Data.Enums;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class ChatSamples : PopupSamples
{
    /// <summary>
    /// The actions are only stored here, so the game is first needed when one runs.
    /// </summary>
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(FullScreenImageViewPopup)] = () => Fire(new ShowFullScreenImagePopupSignal { PhotoData = new("amelie_dress", "free"), ImageMode = FullScreenImageMode.View }),
        [nameof(UserOfflineViewPopup)] = () => Get<PopupManager>().OpenWindow<UserOfflineViewPopup>()!.SetName("Amelie"),
        [nameof(UserOfflineWithOptionsViewPopup)] = () => Fire(new ShowUserOfflinePopupSignal { ProfileName = "Amelie" }),
    };
}
