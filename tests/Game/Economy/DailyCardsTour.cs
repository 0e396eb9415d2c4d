/*
 * Tours the card window from opening and picking to collecting, then goes offline, with a look at
 * the screen after each step.
 */
namespace Kestrune.Tests.Economy;

public sealed class DailyCardsTour : FeatureTour
{
    protected override string[] Texts => ["cards.json"];

    protected override string[] With => ["cards"];

    protected override void Walk(TourGuide guide)
    {
        guide.Game.MakeDailyRewardDue();
        guide.Look();
        guide.Game.Tap("Top card");
        guide.Look(after: 3);
        guide.Tap("loc_daily_button_collect");
        guide.Look(after: 4);
        guide.Game.Online = false;
        guide.Look(after: 2);
    }
}
