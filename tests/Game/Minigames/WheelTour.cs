/*
 * Walks through the wheel's popups: the first reward is turned into a quest before the wheel is
 * unlocked and spun, and the free energy popup is then shown twice, the second time with the
 * progress index at 4.
 */
namespace Kestrune.Tests.Minigames;

public sealed class WheelTour : FeatureTour
{
    protected override string[] Texts => ["wheel.json"];

    protected override void Walk(TourGuide guide)
    {
        guide.Game.Get<WheelRewardsData>().Rewards[0].WheelRewardType = WheelRewardType.Quest;
        guide.Game.Script(0);
        guide.Fire(new ShowWheelUnlockedPopupSignal());
        guide.Look();
        guide.Tap("loc_wheel_unlocked_continue");
        guide.Look(after: 1.5);
        guide.Game.Tap("Spin the wheel");
        guide.Look();
        guide.Look(after: 6);
        guide.Look(after: 4);
        guide.See(new ShowWheelAdsFreeEnergyPopupSignal());
        guide.Progress.WheelFreeEnergyIndex = 4;
        guide.See(new ShowWheelAdsFreeEnergyPopupSignal());
    }
}
