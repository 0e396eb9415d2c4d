/*
 * Walks through the trophy screens and takes looks on the way. It starts with a notice per trophy,
 * then fires the signals that report progress and open the popup, collects a reward, scrolls the
 * list and ends with offerwall credits arriving while the popup is open.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.Trophies;

public sealed class TrophiesTour : FeatureTour
{
    protected override string[] Texts => ["trophies.json", "loc_trophy_", "loc_done"];

    protected override void Walk(TourGuide guide)
    {
        var game = guide.Game;
        foreach (var definition in game.Get<TrophyList>().Trophies)
        {
            var notice = new TrophyNotificationView();
            notice.InitTrophy(new ShowTrophyNotificationUpdateSignal { TrophyProgressData = new(definition), ReachedStages = definition.Stages.Count });
            guide.Show(notice);
        }

        guide.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_messages, TrophyValue = 15 });
        guide.See(new ShowTrophyPopupSignal());
        game.Get<TrophyManager>().DebugUpgradeAll();
        guide.Fire(new ShowTrophyPopupSignal());
        guide.Look();
        game.Tap("Collect trophy_messages");
        guide.Look();
        guide.Look(after: 6);

        var list = game.Find<TrophyViewPopup>().Find<ScrollView>()!;
        // Min clamps the last step to the end, which also stops the loop: with a MaxOffset of 700
        // the looks are at 300, 600 and 700.
        while (list.Offset < list.MaxOffset)
        {
            list.Offset = Math.Min(list.MaxOffset, list.Offset + 300);
            guide.Look(after: 0.1);
        }

        guide.Progress.AddOfferWallCurrency(120);
        guide.Look(after: 2);
    }
}
