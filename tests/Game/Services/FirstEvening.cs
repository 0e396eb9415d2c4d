/*
 * Plays a whole first session through the driver: sign-up, a first match, one chapter, a photo,
 * the shop, a second match and a level-up. Play runs these in a fixed order, and each step relies
 * on the screen that the one before it leaves open. ReadChapter picks answers until the wait for
 * the next chapter begins, while TapAll and LeaveChat give the game time to settle between
 * actions.
 */
using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests.Services;

/// <summary>A new player does everything that can be done on a first evening, tap by tap.</summary>
internal sealed class FirstEvening(GameDriver game)
{
    private const float Haste = 12;

    private ProgressManager Progress => game.Get<ProgressManager>();

    /// <summary>
    /// The button alone is not enough: a popup that is still open has to be collected first.
    /// </summary>
    private bool IsWaitingForNextChapter => game.Popups.Count == 0 && game.Names.Contains("Skip the wait");

    public void Play()
    {
        TapAll("Agree and continue", "Play", "That's me", "Music", "Continue", "A woman", "Continue", "Men", "Continue", "Collect");
        game.Advance(seconds: 5);
        MenuPlayer.DealFirst(game, static card => card.BundleId == "book_mateo");
        TapAll("Messages tab", "Find somebody", "Spin", "Say hello");
        ReadChapter();
        TapAll("Buy the evening photo");
        ScratchPhoto();
        LeaveChat();

        TapAll("Messages tab", NameOf(Progress.GetMatchedProfiles()[0]), "Write first");
        LeaveChat();
        TapAll("Shop", "Gifts", "Coins", "Get it free", "Watch", "Close", "Back");

        // The second match opens the juice bar, whose announcement is closed.
        MenuPlayer.DealFirst(game, static card => card.BundleId == "book_leon");
        TapAll("Match tab", "Spin", "Close", "Messages tab", "Close", "Edit", "Remove chat", "Remove the chat");
        Progress.AddExperience(150, ExperienceSource.Achievements, delayed: false);
        TapAll("Collect");
    }

    private void ReadChapter()
    {
        game.Advance(seconds: 2);
        game.Get<IClock>().TimeScale = Haste;
        // Popups are collected before answers are picked. Of the affordable answers the dearest is
        // taken: with 20 coins and prices of 0, 10 and 30 it is the one for 10. Markup is stripped
        // because the tap goes by the plain text.
        for (var step = 0; !IsWaitingForNextChapter; step++)
        {
            Assert.True(step < 1000, "The chapter has no end.");
            if (game.Names.Contains("Collect"))
                game.Tap("Collect");
            else if (game.Popups.Count == 0 && Answers() is { Count: > 0 } answers)
                game.Tap(RichText.Strip(answers.Where(answer => Progress.CanSpendCurrency(answer.CurrencyPrice)).MaxBy(static answer => answer.CurrencyPrice.Price)!.Message));
            game.Advance(seconds: 0.1);
        }

        // The steps after the chapter count on normal speed.
        game.Get<IClock>().TimeScale = 1;
    }

    private void ScratchPhoto()
    {
        // Fourteen strokes, from y = 90 to y = 610 in steps of 40, rub across the photo.
        for (var y = 90; y < 620; y += 40)
            game.Drag(10, y, 365, y, seconds: 0.1);
        game.Advance(seconds: 1);
        game.Back();
        game.Advance(seconds: 1);
    }

    private void LeaveChat()
    {
        game.Back();
        game.Advance(seconds: 2);
    }

    private string NameOf(ProfileData profile) => game.Get<Translations>().Get(profile.ProfileName);

    private void TapAll(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            game.Tap(name);
            game.Advance(seconds: 1);
        }
    }

    private IReadOnlyList<MessageVariant> Answers() => Find(game.Get<Stage>().Scenes)?.InputView.Answers ?? [];

    /// <summary>
    /// Searches depth first. Null makes Answers return an empty list, and ReadChapter then just
    /// lets time pass.
    /// </summary>
    private static ChatView? Find(Container node) =>
        node as ChatView ?? node.Children.OfType<Container>().Select(Find).FirstOrDefault(static found => found is not null);
}
