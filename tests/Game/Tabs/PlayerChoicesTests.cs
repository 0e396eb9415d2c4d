/*
 * Drives the running game by taps and checks what the player sees or what ProgressManager holds,
 * for choices of language and avatar. Two tests take both ways out of a popup, once closing it
 * without confirming and once pressing its button, so that a choice stored too early shows up.
 * Where a choice has to last, the game is restarted and the same thing is checked again.
 */
namespace Kestrune.Tests.Tabs;

public sealed class PlayerChoicesTests
{
    [Fact]
    public void A_story_can_be_read_in_another_language_than_the_game()
    {
        using var game = MenuPlayer.Start();
        // Matched directly through the manager, so that her chat is in the Messages tab without a
        // spin.
        game.Get<ProgressManager>().AddMatchProfile(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!);
        game.Tap("Messages tab");
        game.Tap("Amelie");
        game.Advance(seconds: 10);
        Assert.True(game.Sees("Celery or carrot?"));

        // The language changes only when the button confirms it.
        game.Tap("Story language");
        game.Tap("Español");
        game.Tap("Close");
        game.Advance(seconds: 3);
        Assert.True(game.Sees("Celery or carrot?"));

        game.Tap("Story language");
        game.Tap("Español");
        game.Tap("Read on");
        game.Advance(seconds: 3);
        Assert.False(game.Sees("Celery or carrot?"));
        Assert.True(game.Sees("¿Apio o zanahoria?"));

        game.Back();
        game.Advance(seconds: 2);
        Assert.True(game.Sees("Messages"));
        Assert.True(game.Sees("¿Apio o zanahoria?"));
    }

    [Fact]
    public void The_language_chosen_last_is_kept_after_a_restart()
    {
        using var game = MenuPlayer.Start();
        game.Get<SignalBus>().Fire<ShowSelectLanguagePopupSignal>();
        game.Tap("Español");
        // Tapped right after another language, and closed without a confirming button: here the
        // last tap alone counts, unlike in the story's language popup.
        game.Tap("Deutsch");
        game.Tap("Close");
        game.Advance(seconds: 3);
        Assert.True(game.Sees("Nachrichten"));

        game.Restart();
        MenuPlayer.EnterMenu(game);
        Assert.True(game.Sees("Nachrichten"));
    }

    [Fact]
    public void A_preset_avatar_is_stored_only_by_the_apply_button()
    {
        using var game = MenuPlayer.Start();
        game.Tap("Profile tab");
        game.Tap("Avatar");
        game.Tap("avatar_7");
        game.Tap("Close");
        game.Advance(seconds: 1);
        Assert.Null(game.Get<ProgressManager>().PlayerAvatarId);

        game.Tap("Avatar");
        game.Tap("avatar_7");
        game.Tap("This is me");
        // Taken before the restart, to compare its size with the picture that the new session
        // holds.
        var face = game.Get<ProgressManager>().PlayerAvatarSprite;
        game.Restart();
        MenuPlayer.EnterMenu(game);

        Assert.Equal("avatar_7", game.Get<ProgressManager>().PlayerAvatarId);
        Assert.Equal(face!.Size, game.Get<ProgressManager>().PlayerAvatarSprite!.Size);
    }
}
