/*
 * Plays the chats and dates of the tour. Each stop brings the game to a story, by taps or by
 * changing progress, waits until its scene or view is there, and hands over to Converse. Converse
 * answers for a set time and asks for the current view's answers anew at each step, through the
 * function it is given, so it also works when the view is replaced or closed. LoadBook has to come
 * before code that uses the current book.
 */
using Kestrune.Controllers;
using Kestrune.Data;
using Kestrune.Data.Enums;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views;

namespace Kestrune.Bench;

/// <summary>The stops that play a story: chats and the three kinds of dates.</summary>
internal sealed partial class Route
{
    /// <summary>
    /// Real time of the game's clock, unaffected by the days that the calendar skips.
    /// </summary>
    private TimeSpan Now => player.Get<Clock>().RealTime;

    private async Task ChatAgain()
    {
        await player.Tap("Messages tab");
        // Tap searches for the text on the screen, so the profile's name is translated first.
        await player.Tap(player.Get<Translations>().Get(ProfileOf("book_ines").ProfileName), thenWait: 0);
        await Chat(seconds: 12);
        await player.Drag(High, Low);
        await player.Drag(Low, High);
    }

    private async Task Chat(double seconds)
    {
        await player.Until(() => player.Scene == GameScenes.Chat, "the chat");
        await Converse(seconds, () => player.Find<ChatView>()?.InputView.Answers, tapsLinesAway: false);
    }

    private async Task GoOnDate()
    {
        await LoadBook(Amelie);
        // Rewinds the story to its first date: the invitation becomes the last message and the
        // choice saved for it is removed, so that it can be answered again in each round. The chat
        // is loaded only after that, to open at this point.
        await player.Do("going to the invitation", () =>
        {
            var invitation = Progress.CurrentBook!.GetActionDictionary(typeof(Date))[0];
            var record = Progress.GetCurrentBookProgress()!;
            (record.LastMessageId, record.LastMessageIndex) = (invitation.UID, invitation.Index);
            record.SelectedVariants.RemoveAll(saved => saved.Uid == invitation.UID);
            _ = player.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        });
        await player.Wait(1);
        await player.Tap("Date", thenWait: 2);
        await PlayDate();
    }

    private async Task VisitJuiceBar()
    {
        // Saved evenings would otherwise carry over from earlier rounds, so each visit starts
        // without them.
        await player.Do("forgetting earlier evenings", Progress.PlayerProgressData.TripleDateSaves.Clear);
        await player.Tap("Match tab", thenWait: 0.5);
        await player.Tap("Juice bar");
        await player.Tap("Start the date", thenWait: 2);
        await PlayDate();
    }

    private async Task PlayDate()
    {
        await player.Until(() => player.Find<DateView>() is not null, "the date");
        await Converse(seconds: 18, () => player.Find<DateView>()?.InputView.Answers, tapsLinesAway: true);
    }

    private async Task InviteOver()
    {
        // Finishes the tutorial and grants the camera beforehand, so that neither stands between
        // the invitation and the room date.
        await player.Do("allowing the camera", () =>
        {
            Progress.CompleteARTutorialStep(ARTutorialSteps.Finished);
            player.Get<LocalPermissions>().Set(Permission.Camera, PermissionState.Granted);
        });
        await Fire(new ShowPurchaseArDatePopupSignal { ProfileData = ProfileOf("book_yuna") });
        await player.Wait(1);
        await player.Tap("Invite over");
        await player.Until(() => player.Scene == GameScenes.AR && !player.SeesPopup, "the room date");
        // Keeps the talk going while the person loads, for at most 20 turns, then goes on in
        // either case.
        for (var tries = 0; tries < 20 && !player.Get<ARController>().IsLoadPerson; tries++)
            await Talk(seconds: 1);

        await Talk(seconds: 3);
        await player.Tap("Camera on", thenWait: 4);
        // Drags 100 units to the left and the same way back, a second each, so there are many
        // frames with a moving finger.
        await player.Drag(new(250, 300), new(150, 300), seconds: 1);
        await player.Drag(new(150, 300), new(250, 300), seconds: 1);
        await Talk(seconds: 7);

        Task Talk(double seconds) => Converse(seconds, () => player.Find<DateARView>()?.InputView.Answers, tapsLinesAway: true);
    }

    private async Task LoadBook(ProfileData profile)
    {
        // Stays null until the posted work has run in a frame; the pattern below therefore demands
        // a task that has both started and completed.
        Task? loading = null;
        await player.Do("loading a book", () => loading = Progress.PrepareBookProgressForGame(profile));
        await player.Until(() => loading is { IsCompleted: true }, "the book");
    }

    /// <summary>Gives the first free answer of each choice. Ends early when the story's view is gone.</summary>
    private async Task Converse(double seconds, Func<IReadOnlyList<MessageVariant>?> findAnswers, bool tapsLinesAway)
    {
        // Ends when the time is over or findAnswers returns null. An empty list does not end it:
        // it means that no choice is open, and the story is tapped on or waited for.
        for (var end = Now + TimeSpan.FromSeconds(seconds); Now < end && findAnswers() is { } answers;)
        {
            // A popup would take the taps, so it is left first. Of answers priced 5, 0 and 0 the
            // second is tapped, by its text without markup, as it stands on the screen.
            if (player.SeesPopup)
                await player.Leave();
            else if (answers.FirstOrDefault(static answer => answer.CurrencyPrice.Price == 0) is { } free)
                await player.Tap(RichText.Strip(free.Message), thenWait: 0.7);
            else if (tapsLinesAway)
                await player.TapAt(Middle, thenWait: 0.6);
            else
                await player.Wait(0.5);
        }
    }
}
