/*
 * Checks what Progress keeps about dates: resume points, prices, the wait between room dates, the
 * gift steps and the boxes of a book with several dates. Open chooses the book, and calls that
 * name no character act on it. The background and character actions are remembered as they come,
 * and go into the save when a variant is selected. That is why the tests select one before they
 * look at a save.
 */
namespace Kestrune.Tests.Progress;

public sealed class DateProgressTests
{
    [Theory]
    [InlineData("show", true)]
    [InlineData("show_left", true)]
    [InlineData("hide", false)]
    [InlineData("hide_right", false)]
    [InlineData("", true)]
    public void A_resume_point_holds_the_character_unless_they_have_left(string lastAction, bool isThere)
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");
        var place = new DateBackground("dinner", "", "left");
        game.Progress.SaveDateBackgroundAction(place);
        game.Progress.SaveDateCharacterAction(new("amelie", "joy", "show", "0"));
        // The character has just been shown, so this last action alone decides. Both hide and
        // hide_right remove them from the resume point, while an empty action leaves them there.
        game.Progress.SaveDateCharacterAction(new("amelie", "joy", lastAction, "0"));

        game.Progress.SaveDateSelectedVariant("tower", 1, "choice");

        var save = record.GetDateSave();
        Assert.Equal(("tower", "choice", 1, true), (save.DateId, save.Uid, save.VariantNumber, save.NeedToLoadSave));
        Assert.Same(place, save.DateBackgroundAction);
        Assert.Equal(isThere, save.DateCharacterAction is not null);
    }

    [Fact]
    public void Opening_another_book_forgets_the_character_of_the_last_date()
    {
        using var game = new ProgressGame();
        game.Open("amelie");
        game.Progress.SaveDateCharacterAction(new("amelie", "joy", "show", "0"));
        game.Progress.SaveDateARCharacterAction(new("amelie", "show"));

        var record = game.Open("mateo");
        // Selecting a variant writes the remembered actions into the save. Without this step and
        // the next, the characters would be missing from the new record anyway and the test would
        // prove nothing.
        game.Progress.SaveDateSelectedVariant("tower", 0, "choice");
        game.Progress.SaveDateARSelectedVariant(0, "choice", sexVariant: false, silent: false);

        Assert.Null(record.CurrentDateSave.DateCharacterAction);
        Assert.Null(record.CurrentDateARSave.DateCharacterAction);
    }

    [Fact]
    public void The_price_of_an_intimate_answer_rises_up_to_a_cap()
    {
        using var game = new ProgressGame(content: bindings => bindings.Add(new PriceBalanceData
        {
            DateSexBasePrice = 50, DateSexPriceIncreaseCount = 2, DateSexPriceIncrement = 25, DateArSexBasePrice = 15, DateArSexNormalPrice = 25,
        }));
        game.Open("amelie");
        var amelie = game.Character("amelie");

        var prices = Enumerable.Range(0, 4).Select(_ =>
        {
            // Read before the purchase, so the first price is the base of 50. Two raises of 25
            // lead to 100, where it stays.
            var price = game.Progress.GetDateSexPrice(amelie);
            game.Progress.DateSexPurchase();
            return price;
        });
        Assert.Equal([50, 75, 100, 100], prices);

        // The four purchases above do not count here. This price has its own switch, from 15
        // before the first purchase to 25 after it.
        Assert.Equal(15, game.Progress.GetDateArSexPrice(amelie));
        game.Progress.SetDateArSexPurchased();
        Assert.Equal(25, game.Progress.GetDateArSexPrice(amelie));
    }

    [Fact]
    public void The_next_room_date_waits_a_day_unless_the_wait_is_cleared()
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");

        game.Progress.SetArDateTimer();
        // Compared exactly, which needs a game clock that stands still between the two calls.
        Assert.Equal(game.Now.AddDays(1), record.NextArDateTime);

        game.Progress.ResetArTimer(game.Character("amelie"));
        // MinValue lies before any time the clock can show, so no wait is left.
        Assert.Equal(DateTime.MinValue, record.NextArDateTime);
    }

    [Fact]
    public void The_gift_step_of_the_first_room_date_is_held_back_for_its_animation()
    {
        using var game = new ProgressGame();
        game.Open("amelie");
        var amelie = game.Character("amelie");

        // The first finish raises the flag and the count stays at 0. Once the flag is cleared, a
        // second finish brings the count to 1 and does not raise the flag again.
        game.Progress.FinishArDate();
        Assert.True(game.Progress.IsShowFullProgressGifts);
        Assert.Equal(0, game.Progress.CountCompletedGiftsPhoto(amelie));

        game.Progress.IsShowFullProgressGifts = false;
        game.Progress.FinishArDate();
        Assert.False(game.Progress.IsShowFullProgressGifts);
        Assert.Equal(1, game.Progress.CountCompletedGiftsPhoto(amelie));
    }

    [Fact]
    public void The_juice_bar_needs_two_matches_and_can_restart_its_dates()
    {
        using var game = new ProgressGame();
        var book = new MultipleDatesData { BookId = "dates_test", PersonsBundleId = ["a", "b", "c"], LevelReq = [3, 5, 8] };
        game.Character("amelie").HasBarDate = game.Character("mateo").HasBarDate = true;
        game.Player.MatchedProfiles.Add(game.Character("amelie").ProfileName);
        Assert.False(game.Progress.IsBarUnlocked());
        game.Player.MatchedProfiles.Add(game.Character("mateo").ProfileName);
        Assert.True(game.Progress.IsBarUnlocked());

        var save = game.Progress.GetTripleDateSave(book);
        // Each person gets a box: the id is the position counted from 1, the index counts from 0,
        // and the level comes from the same place in LevelReq. The third is therefore "3", 2 and
        // 8.
        Assert.Equal([("1", 0, 3), ("2", 1, 5), ("3", 2, 8)], save.DatesData.Select(box => (box.DateId, box.DateIndex, box.LevelReq)));
        Assert.Equal(["a", "b"], save.ChosenPersonsId);

        game.Progress.UpdateTripleDate(book, "1");
        // An unknown id is ignored, so the active date has moved on by one only, from "1" to "2".
        game.Progress.UpdateTripleDate(book, "nobody");
        Assert.Equal("2", game.Progress.GetTripleDateSave(book).GetActiveDate!.DateId);

        game.Progress.RestartTripleDate(book);
        // Read from the save fetched before the restart: the restart resets that same object and
        // adds no second one to the player's list.
        Assert.Equal("1", save.GetActiveDate!.DateId);
        Assert.Single(game.Player.TripleDateSaves);
    }
}
