/*
 * Checks that the tutorial overlay, once tapped, is closed by the match popup. The callback counts
 * the taps that reach the overlay.
 */
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Tests.Tabs;

public sealed class CardTutorialTests
{
    [Fact]
    public void A_match_closes_the_tutorial_overlay()
    {
        using var game = MenuPlayer.Start();
        var overlay = game.Get<Stage>().Root.Find<HandTutorialOverlayView>()!;
        var taps = 0;
        overlay.InitTutorialOverlay(() => taps++);
        overlay.ShowHand(game.Get<Stage>().Root.Find<VorrinTabView>()!.MainButton);

        game.Tap("Tutorial");
        Assert.Equal(1, taps);

        game.Get<SignalBus>().Fire(new ShowMatchPopupSignal { ProfileData = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie") });
        game.Advance(seconds: 1);
        game.Back();
        game.Advance(seconds: 1);
        game.Tap("Messages tab");
        // The count stays at 1 because the last tap goes to the tab, not to the overlay.
        Assert.Equal(1, taps);
    }
}
