using System.Numerics;
using Kestrune.Controllers;
using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests.Dates;

/// <summary>A player who knows Yuna well enough to invite her over. Her chat has the button for it.</summary>
internal sealed class RoomPlayer(GameDriver game)
{
    /// <summary>Where lines are tapped away.</summary>
    private static readonly Vector2 LinePlace = new(180, 300);

    public string BookId { get; set; } = "book_yuna";

    public GameDriver Game => game;

    public ProgressManager Progress => game.Get<ProgressManager>();

    public ProfileData Profile => game.Get<GameDataManager>().GetProfileDataWithBundleId(BookId)!;

    public BookProgressData Record => Progress.LoadOrCreateBookProgress(Profile);

    public ARController Stage => game.Get<ARController>();

    public IReadOnlyList<MessageVariant> Answers => game.Find<DateARView>().InputView.Answers;

    public static RoomPlayer Start(GameOptions? options = null) => new RoomPlayer(MenuPlayer.Start(options)).WithMoney();

    public RoomPlayer WithMoney()
    {
        Progress.AddCurrency(Currency.Coins, 1000, ResourceTargetPlacement.relation_level_up);
        Progress.AddCurrency(Currency.Gifts, 200, ResourceTargetPlacement.relation_level_up);
        Record.UnlockedChapterIndex = game.Get<GameDataManager>().ProfilesBalanceData.DatesArUnlockChapter;
        return this;
    }

    public void SkipTutorial()
    {
        Progress.CompleteARTutorialStep(ARTutorialSteps.Finished);
        game.Get<LocalPermissions>().Set(Permission.Camera, PermissionState.Granted);
    }

    /// <summary>Opens the chat and plays until it waits for an answer.</summary>
    public void OpenChat()
    {
        LoadBook();
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        WaitForChat();
    }

    public void LoadBook()
    {
        var opened = Progress.PrepareBookProgressForGame(Profile);
        game.WaitUntil(() => opened.IsCompleted);
    }

    /// <summary>
    /// Waits until the chat offers something after a date: an answer, or the rest of a visit. If its chapter ends there, collects the reward or closes the
    /// notice about the wait.
    /// </summary>
    public void ReturnToChat()
    {
        game.WaitUntil(() => game.Scene == "Chat" && (game.Popups.Count > 0 || game.Names.Contains("Date") || game.Find<ChatView>().InputView.Answers.Count > 0));
        if (game.Popups.Count > 0)
            game.Tap(game.Popups.Contains("UserOfflineWithOptionsViewPopup") ? "Close" : "Collect");
        game.Advance(3);
    }

    public void WaitForChat() => game.WaitUntil(() => game.Scene == "Chat" && game.Find<ChatView>().InputView.Answers.Count > 0);

    /// <summary>Buys the date through the gift gallery's offer, outside the chat.</summary>
    public void BuyDate(string button = "loc_ar_purchase_button")
    {
        game.Get<SignalBus>().Fire(new ShowPurchaseArDatePopupSignal { ProfileData = Profile });
        game.Tap(game.Get<Translations>().Get(button));
        game.WaitUntil(() => game.Scene == "AR" && game.Popups.Count == 0);
    }

    public void MeetGuest() => PlayUntil(() => Stage.IsLoadPerson);

    public void EnterRoom()
    {
        MeetGuest();
        game.Tap("Camera on");
        game.WaitUntil(() => Stage is { IsAR: true, IsShowPersonOnCamera: true });
        game.Advance(1.5);
    }

    /// <summary>Taps lines away, and takes the first free answer of each choice.</summary>
    public void PlayUntil(Func<bool> isThere)
    {
        for (var step = 0; !isThere(); step++)
        {
            Assert.True(step < 2000, $"The date with {BookId} stops at: {string.Join(" | ", game.Texts)}");
            if (game.Scene == "AR" && Answers.Count > 0 && !Stage.IsSearchingTrack)
                Answer(Answers.First(static answer => answer.CurrencyPrice.Price == 0));
            else if (game.Scene == "AR" && !game.Get<Input>().IsUnread(LinePlace))
                game.TapAt(LinePlace.X, LinePlace.Y);
            game.Advance(0.1);
        }
    }

    /// <summary>Plays to the last fade and presses a button of the top bar, beside the trophy notice that has come by then.</summary>
    public void PressWhileDateEnds(string name)
    {
        PlayUntil(() => Record.CountArDateCompleted == 1);
        game.Tap(name);
    }

    public void Answer(MessageVariant answer) => game.Tap(RichText.Strip(answer.Message));
}
