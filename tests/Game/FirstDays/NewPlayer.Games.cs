using Kestrune.Tests.Minigames;

namespace Kestrune.Tests.FirstDays;

/// <summary>The wheel, the love game, the shop, the totem and the trophies.</summary>
internal sealed partial class NewPlayer
{
    private const string Wheel = "WheelGameViewPopup";

    /// <summary>Spins until the prize is arrows, which lead into the love game. There the player aims well.</summary>
    public void SpinTheWheelAndPlayTheLoveGame()
    {
        OpenTab("Match");
        Tap("Wheel");
        Until("the love game", () => game.Scene == "LoveGame" && game.TopPopup != Wheel, () =>
        {
            if (game.TopPopup == Wheel)
                TapAny("Spin the wheel");
            else
                AnswerPopup();
        });

        // The game has no back button: it ends when the arrows are gone and the player declines to buy more.
        Until("the way back to the wheel", () => game.TopPopup == Wheel, () =>
        {
            if (game.TopPopup != "")
                AnswerPopup();
            else if (game.Scene == "LoveGame" && game.Find<Views.LoveGameView>().Reacts)
                game.Shoot(toHit: true);
        });
        Settle(over: Wheel);
        GoBack();
    }

    public void TakeTheShopsPresent()
    {
        OpenTab("Match");
        Tap("Shop");
        Settle(over: "ShopViewPopup");
        TapAny("Get it free");
        Settle(over: "ShopViewPopup");
        GoBack();
    }

    /// <summary>The first time, a tutorial leads to the reward.</summary>
    public void CollectTheTotem()
    {
        Tap("Profile tab");
        Until("the totem's reward", () => Progress is { IsShowTotemTutorial: true, IsGetPrizeTotem: false }, () =>
        {
            if (!TapAny("Totem tutorial", "Collect", Text("loc_totem_ok")))
                AnswerPopup();
        });
        Settle();
    }

    public void CollectTrophies()
    {
        OpenTab("Profile");
        Tap("Trophies");
        Settle(over: "TrophyViewPopup");
        while (game.Names.FirstOrDefault(static name => name.StartsWith("Collect trophy_", StringComparison.Ordinal)) is { } trophy)
        {
            Tap(trophy);
            Settle(over: "TrophyViewPopup");
        }

        GoBack();
    }
}
