/*
 * Gives the trophies varied progress, then asks for the trophy popup, so one list shows many
 * states.
 */
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class TrophySamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(TrophyViewPopup)] = static () =>
        {
            var trophies = Get<TrophyManager>();
            foreach (var (place, trophy) in trophies.GetTrophiesProgress().Index())
            {
                // With stages that sum to 30, places 0 to 3 get 0, 10, 20 and 30.
                trophy.SetProgress(trophy.Definition.Stages.Sum() * (place % 4) / 3);
                for (var stage = 0; stage < place % 3; stage++)
                    trophy.CollectRewards();
            }

            Fire(new ShowTrophyPopupSignal());
        },
    };
}
