/*
 * Walks one player through the daily reward popup and then through an event's unlock and finish,
 * by firing signals and tapping buttons while the guide looks at the results. The steps share one
 * progress record and one game clock, so each stage starts from the state that the stage before it
 * left.
 */
namespace Kestrune.Tests.Economy;

public sealed class DailyRewardsTour : FeatureTour
{
    protected override string[] Texts => ["daily.json", "holidays.json"];

    protected override void Walk(TourGuide guide)
    {
        var player = guide.Progress.PlayerProgressData;
        player.DailyCurrentDay = 3;
        guide.Fire(new ShowDailyPopupSignal());
        guide.Look();
        guide.Look(after: 5);
        guide.Game.Back();
        guide.Look();

        player.DailyCurrentDay = 0;
        guide.Progress.StartDailySpecial("ExclusiveCharacter1");
        player.DailyCurrentDay = 6;
        foreach (var exclusive in new[] { "emily", "green", "sarah", "kathryn" })
            guide.Progress.AddMatchProfile(guide.Game.Get<GameDataManager>().GetProfileDataWithBundleId("book_" + exclusive)!);
        guide.Fire(new ShowDailyPopupSignal());
        guide.Look();
        guide.Tap("loc_daily_button_collect");
        guide.Tap("loc_daily_button_collect");
        guide.Look(after: 12);
        guide.Tap("loc_daily_extra_button");

        guide.Game.HaveSmiled();
        // The length is measured from the game's own clock, so the sleep ends one hour after the
        // event's start, whatever time the walk has reached.
        guide.Game.Sleep(guide.Progress.GetNextEventStart.AddHours(1) - guide.Game.Get<IClock>().Utc());
        guide.Game.PutOffDailyReward();
        guide.See(new EventsUnLockSignal());
        player.EventPoints = 135;
        guide.Game.Sleep(TimeSpan.FromDays(14));
        guide.Game.PutOffDailyReward();
        guide.See(new EventsFinishSignal());
    }
}
