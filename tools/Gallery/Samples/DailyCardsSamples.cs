/*
 * Maps the names of two daily popups to actions that just fire a signal; no player state is
 * prepared first.
 */
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>These need `--with cards`.</summary>
internal sealed class DailyCardsSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(DailyWindowView)] = () => Fire(new ShowDailyPopupSignal()),
        [nameof(DailyMoreCardsViewPopup)] = () => Fire(new ShowDailyTryAgainPopupSignal()),
    };
}
