/*
 * Plays the story side of the game for NewPlayer: chapters, the juice bar, presents and the date
 * at home. The public moves open a screen and then hand ReadOn or a plain wait to Until, which
 * repeats it until the game's state shows the goal. ReadOn makes a single choice per call, so
 * chats and dates share it. The counters it raises are later compared with the trophies.
 */
using Kestrune.Tests.Minigames;
using Kestrune.Views;

namespace Kestrune.Tests.FirstDays;

/// <summary>Chats, dates and the gift gallery.</summary>
internal sealed partial class NewPlayer
{
    private const string GiftGallery = "GiftsGalleryViewPopup";

    /// <summary>How many lines were tapped through on dates in the chat and at the bar.</summary>
    public int DateLinesRead { get; private set; }

    /// <summary>The answers given in chats, without those on dates.</summary>
    public int MessagesSent { get; private set; }

    public int SmilesSent { get; private set; }

    /// <summary>Reads the chapter that is open, with its date if it has one. Money is saved for presents.</summary>
    public void ReadChapter(string name)
    {
        OpenChat(name);
        var story = StoryOf(name);
        // Read before the first move, because the chapter's end is recognised by this index
        // growing.
        var finished = story.UnlockedChapterIndex;
        Until($"the end of a chapter with {name}", () => story.UnlockedChapterIndex > finished, ReadOn);
        // Waits without a move, so that the popup is seen before Settle answers it.
        Until("its reward", () => game.TopPopup == "SympathyRewardViewPopup");
        Settle();
        GoBack();
    }

    public void SpendAnEveningAtTheJuiceBar()
    {
        OpenTab("Messages");
        Tap("Juice bar", "Start the date");
        Until("the evening", () => game.Scene == "Chat" && game.TopPopup == "");
        // ReadOn carries the whole evening; its end is the return to the menu scene, where the
        // bar's popup is kept open by Settle.
        Until("the evening's end", () => game.Scene == "Menu", ReadOn);
        Settle(over: "BarViewPopup");
        GoBack();
    }

    /// <summary>Gives every present that can be afforded, and buys boxes for those that are missing. True when all are given.</summary>
    public bool GivePresents(string name)
    {
        OpenChat(name);
        Tap("Gifts");
        Settle(over: GiftGallery);
        // The list holds the photo objects themselves, whose IsPurchased is read again at the end
        // to tell whether all are given.
        var photos = StoryOf(name).GiftsPhotos.Values.ToList();
        foreach (var photo in photos.Where(static photo => !photo.IsPurchased))
        {
            Tap(photo.PhotoId);
            var price = game.Get<GameDataManager>().GetCurrencyPrice(photo.Price).Price;
            // Stops when there are enough presents or when no box with this kind can be paid for,
            // so the count is checked again before giving.
            while (Progress.GetPhotoGiftsCount(photo.PhotoGiftsType) < price && FindAffordableBox(photo.PhotoGiftsType) is { } box)
                BuyBox(box);
            if (Progress.GetPhotoGiftsCount(photo.PhotoGiftsType) >= price)
                GiveAndScratch(photo);
        }

        // The first step back closes the gallery, the second leaves the chat.
        GoBack();
        GoBack();
        return photos.TrueForAll(static photo => photo.IsPurchased);
    }

    /// <summary>The gift gallery's bonus. The camera is tried too, with its tutorial.</summary>
    public void InviteOver(string name)
    {
        OpenChat(name);
        Tap("Gifts");
        Settle(over: GiftGallery);
        Tap("Bonus", "Invite over");
        Until("the guest", () => game.Names.Contains("Camera on"), ReadOn);
        Tap("Camera on", "Allow", Text("loc_ar_find_button"));
        Until("the guest in the room", () => game.Get<Controllers.ARController>() is { IsAR: true, IsShowPersonOnCamera: true });
        Until("the room date's end", () => game.Scene == "Chat", ReadOn);
        Settle();
        // The room date can end while this flag is still set, so leaving waits until it has
        // cleared.
        Until("the date's step on the gift button", () => !Progress.IsShowFullProgressGifts);
        GoBack();
    }

    private void OpenChat(string name)
    {
        OpenTab("Messages");
        Until($"{name} in the list", () => game.Names.Contains(name), () =>
        {
            // Without the tab in sight something covers the list, so a popup is answered instead
            // of scrolling.
            if (game.Names.Contains("Messages tab"))
                game.Drag(180, 500, 180, 400, seconds: 0.3);
            else
                AnswerPopup();
        });
        Tap(name);
        Until($"the chat with {name}", () => game.Scene == "Chat");
        Settle();
    }

    /// <summary>One move in a chat or on a date of any kind.</summary>
    private void ReadOn()
    {
        // Popups come first, and the call ends there: the names on screen may have changed, so the
        // next call looks afresh.
        if (game.TopPopup != "")
        {
            AnswerPopup();
            return;
        }

        var names = game.Names;
        if (names.Contains("Skip"))
        {
            game.Tap("Skip");
            // Each tap on Skip counts as one line read, on whichever kind of date it appears.
            DateLinesRead++;
        }
        else if (names.FirstOrDefault(static name => name.StartsWith("smile_", StringComparison.Ordinal)) is { } smile)
        {
            game.Tap(smile);
            SmilesSent++;
        }
        else if (names.Contains("Date"))
        {
            game.Tap("Date");
        }
        else if (FreeAnswers(game.Get<Stage>().Scenes.Find<DateWindow>()?.InputView).FirstOrDefault(names.Contains) is { } answer)
        {
            // An answer in the date window is tapped but not added to MessagesSent, which is why
            // that window is tried before the chat.
            game.Tap(answer);
        }
        else if (FreeAnswers(game.Get<Stage>().Scenes.Find<ChatView>()?.InputView).FirstOrDefault(names.Contains) is { } message)
        {
            game.Tap(message);
            MessagesSent++;
        }
    }

    /// <summary>
    /// Answers that cost something are left out, which saves money for presents. Markup and outer
    /// spaces are stripped so that the text can match a name on screen. No panel gives no answers.
    /// </summary>
    private static IEnumerable<string> FreeAnswers(ChatInputView? panel) => (panel?.Answers ?? [])
        .Where(static answer => answer.CurrencyPrice.Price == 0)
        .Select(static answer => RichText.Strip(answer.Message).Trim());

    /// <summary>
    /// Takes the first active box that fits, not the cheapest. A box with several kinds fits if the
    /// wanted one is among them. Null means that none can be paid for with the coins at hand.
    /// </summary>
    private ShopPhotoGifts? FindAffordableBox(PhotoGiftsType kind) => game.Get<ShopItemsPhotoGiftsAsset>().ShopPhotoGiftsItems
        .Find(box => box.IsActive && box.PhotoGiftsType.HasFlag(kind) && int.Parse(box.Price) <= Progress.CoinsCount);

    private void BuyBox(ShopPhotoGifts box)
    {
        // Without enough presents the button leads to their boxes.
        Tap("Give", $"Buy {box.LootboxType}");
        Settle(over: "ShopViewPopup");
        game.Back();
        Settle(over: GiftGallery);
    }

    private void GiveAndScratch(GiftsPhoto photo)
    {
        Tap("Give");
        Until("the photo", () => game.TopPopup != GiftGallery);
        game.Advance(1);
        // Scratches in level strokes 40 apart, at 90, 130 and so on to 610, which is 14 at most,
        // and stops as soon as the photo is clear.
        for (var y = 90; y < 620 && photo.IsBlurred; y += 40)
            game.Drag(10, y, 365, y, seconds: 0.1);
        Assert.False(photo.IsBlurred);
        game.Advance(1);
        game.Back();
        Settle(over: GiftGallery);
    }
}
