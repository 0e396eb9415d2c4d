/*
 * Takes the guide through a date with Amelie: the popup that waits for it, a chat with the date
 * button, then the date view. The book must be prepared and its date action unlocked before the
 * chat scene loads.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Dates;

public sealed class DateTour : FeatureTour
{
    protected override string[] Texts => ["dates.json"];

    protected override void Walk(TourGuide guide)
    {
        var game = guide.Game;
        guide.See(new ShowWaitDatePopupSignal { ProfileData = guide.Amelie });

        var progress = game.Get<ProgressManager>();
        var opened = progress.PrepareBookProgressForGame(guide.Amelie);
        // CurrentBook is read right after this, so the game is stepped until the preparation has
        // completed.
        while (!opened.IsCompleted)
            game.Advance(0.1);
        var invitation = progress.CurrentBook!.GetActionDictionary(typeof(Date))[0];
        progress.ChatActionUnlockSave(invitation);
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        game.Advance(1);

        // A chat uses its book's language, and not every language has books yet.
        game.Get<StoryLanguage>().Restore();
        game.Find<ChatView>().ShowDateButton(false);
        game.Find<ChatView>().ShowDateButton(true);
        guide.Look();

        game.Tap("Date");
        game.Advance(3);
        var view = game.Find<DateView>();
        // Set directly on the view, without reading on in the story.
        view.ShowSpeechRight("...");
        view.ShowRightName(guide.Text("loc_tittle_name_player"));
        view.ShowMissingPicture();
        guide.Look(after: 1);
    }
}
