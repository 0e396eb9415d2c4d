/*
 * Puts the game into the state where each story is read to its end, and follows what it then
 * offers: photos first, then the room date, then the juice bar. ReadAll moves a book's record to
 * its last action without playing it. The single test then works on one record, Yuna's, and
 * removes one offer after another, reopening her chat to see what comes next. The order matters,
 * because each step relies on the offers that earlier steps have used up.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Tabs;

/// <summary>The player has met everybody and read everything.</summary>
public sealed class PastimeTests
{
    private const string Notice = "UserOfflineWithOptionsViewPopup";

    [Fact]
    public void When_nobody_is_left_the_game_leads_to_photos_then_to_the_room_date_and_then_to_the_juice_bar()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        MenuPlayer.KnowJuiceBar();
        var cast = progress.GetProfilesMyGenderStory();
        cast.ForEach(profile => progress.AddMatchProfile(profile));
        game.Advance(1);
        cast.ForEach(profile => ReadAll(game, progress.LoadOrCreateBookProgress(profile)));
        var yuna = cast.Find(static profile => profile.BundleId == "book_yuna")!;
        var record = progress.LoadOrCreateBookProgress(yuna);
        // Makes Yuna's book the current one, which the later direct loads of the Chat scene depend
        // on. The wait lets the preparation finish first.
        var opened = progress.PrepareBookProgressForGame(yuna);
        game.WaitUntil(() => opened.IsCompleted);
        // An unlocked photo that is not yet purchased gives the game something to lead to. Profile
        // photos are passed over.
        progress.PhotoUnlock(yuna.GalleryFullPhotos.Find(static photo => !photo.IsProfilePhoto)!);

        game.Tap("Messages tab");
        game.Tap("Match tab");
        Assert.True(game.Sees("you can spin for photo tickets") && game.Texts.Any(static text => text.Contains("In 0")));
        game.Tap("Look at the photos");
        Assert.Equal(MenuTabs.Gallery, game.Find<MainScreenView>().GetMenuTabs());

        // The first opening fetches the pictures of the chapters that this test has skipped.
        OpenChat();
        LeaveChat();
        OpenChat();
        Assert.Equal([Notice], game.Popups);
        game.Tap("Look at the photos");
        game.Advance(1);
        Assert.Equal(["GalleryPopupView"], game.Popups);

        // Once each unlocked photo is purchased, there is no reason left to offer the gallery, and
        // the date moves up.
        foreach (var photo in record.UnlockedPhotos.Values)
            photo.IsPurchased = true;
        game.Back();
        game.Advance(1);
        game.Tap("Have a date in your room");
        game.Advance(1);
        Assert.Equal(["PurchaseArDateViewPopup"], game.Popups);
        game.Back();
        game.Advance(1);
        LeaveChat();

        // Whoever was torn away from a date is shown the way back first.
        record.IsArDatePaid = true;
        OpenChat();
        game.Tap("Back to the date");
        game.WaitUntil(() => game.Sees("Your date was interrupted"));
        game.Back();
        game.Advance(1);
        LeaveChat();

        record.IsArDatePaid = false;
        // With the photos bought and the next date three hours away, both earlier offers are gone,
        // so no notice opens and the juice bar is what remains.
        record.NextArDateTime = game.Get<IClock>().Local().AddHours(3);
        OpenChat();
        Assert.Empty(game.Popups);
        game.Tap("Go to the juice bar");
        game.Advance(2);
        Assert.Equal(("Menu", "BarViewPopup"), (game.Scene, game.Popups.Single()));

        void OpenChat()
        {
            _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
            game.WaitUntil(() => game.Scene == "Chat");
            game.Advance(2);
        }

        void LeaveChat()
        {
            game.Back();
            game.WaitUntil(() => game.Scene == "Menu");
        }
    }

    private static void ReadAll(GameDriver game, BookProgressData record)
    {
        // The last action of the last chapter supplies the position. For a book of five chapters
        // the unlocked index becomes 5 and the current one 4, and the unlock time lies an hour
        // back, so there is nothing left to wait for.
        var (chapters, end) = (record.Book!.Chapters, record.Book.Chapters[^1].ActionsList[^1]);
        (record.LastMessageId, record.LastMessageIndex, record.LastRewardUid) = (end.UID, end.Index, end.UID);
        (record.UnlockedChapterIndex, record.CurrentChapterIndex) = (chapters.Count, chapters.Count - 1);
        record.NextChapterUnlockDateTimeBinary = game.Get<IClock>().Local().AddHours(-1).ToBinary();
    }
}
