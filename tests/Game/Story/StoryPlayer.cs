using Kestrune.Views;

namespace Kestrune.Tests.Story;

/// <summary>Plays a book in the running game. The answer chosen depends only on the choice, not on timing.</summary>
internal sealed class StoryPlayer : IDisposable
{
    private const float Haste = 12;
    private const double StepSeconds = 0.1;
    private const int MostSteps = 30000;

    private readonly string _bookId;
    private readonly int _seed;
    private readonly List<string> _dateLines = [];
    private int _steps;

    public StoryPlayer(string bookId, int seed = 0, GameOptions? options = null)
    {
        _bookId = bookId;
        _seed = seed;
        Game = GameDriver.Start(options);
        Game.Advance(0.5);

        // Enough for every answer, so that the choice does not depend on when a reward was collected.
        Progress.AddCurrency(Currency.Coins, 5000, ResourceTargetPlacement.relation_level_up);
        Progress.AddCurrency(Currency.Gifts, 500, ResourceTargetPlacement.relation_level_up);
        Open();
    }

    public GameDriver Game { get; }

    public ProgressManager Progress => Game.Get<ProgressManager>();

    public BookProgressData Record => Progress.GetCurrentBookProgress()!;

    public ChatView View => Game.Get<Stage>().Scenes.Find<ChatView>() ?? throw new InvalidOperationException("No chat is open.");

    public DateView DateView => (DateView)View.Parent!.Children.Single(static view => view is DateView);

    /// <summary>All lines of the conversation, including those scrolled out of view.</summary>
    public IReadOnlyList<string> Lines => [.. View.ChatAdapter.Items.Select(item => item.ChatAction switch
    {
        Message line => $"{line.Side} {line.MessageText}",
        Photo photo => photo.PhotoId,
        _ => item.ChatAction.Type,
    })];

    /// <summary>The lines read on dates, without duplicates: a resumed date repeats the lines after its last paid answer.</summary>
    public IReadOnlyList<string> DateLines => _dateLines;

    public (int Coins, int Gifts, int Tickets, int Experience, string Photos) Balances => (
        Progress.CoinsCount, Progress.GiftsCount, Progress.GetTicketsCount(_bookId), Progress.PlayerProgressData.TotalExperience,
        string.Join(" ", Record.UnlockedPhotos.Values.Select(photo => $"{photo.PhotoId}{(photo.IsPurchased ? "*" : "")}")));

    public bool IsFinished => Record.LastRewardUid == Progress.CurrentBook!.Chapters[^1].ActionsList[^1].UID;

    private string CollectText => Game.Get<Translations>().Get("loc_daily_button_collect");

    public void Dispose() => Game.Dispose();

    public void Open()
    {
        Game.Advance(0.5);
        var profile = Game.Get<GameDataManager>().GetProfileDataWithBundleId(_bookId)!;
        var opened = Progress.PrepareBookProgressForGame(profile);
        Game.WaitUntil(() => opened.IsCompleted);
        Assert.True(opened.Result);

        _ = Game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        Game.Advance(0.1);
        Game.Get<IClock>().TimeScale = Haste;
    }

    /// <summary>Leaves the chat and reopens it, at the given action if there is one.</summary>
    public void Reopen(ChatAction? place = null)
    {
        Leave();
        if (place is not null)
            (Record.LastMessageId, Record.LastMessageIndex) = (place.UID, place.Index);
        Open();
        Game.Advance(1);
    }

    /// <summary>Opens a book built by the test at the given action.</summary>
    public void OpenAt(ChatAction place, Book book, List<string> texts)
    {
        Leave();
        var loaded = Progress.LoadBookData(book, new() { ["en"] = texts });
        Game.WaitUntil(() => loaded.IsCompleted);
        (Record.LastMessageId, Record.LastMessageIndex) = (place.ChatActionUid, place.Index);
        _ = Game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        Game.Advance(0.1);
    }

    public void Leave()
    {
        // Pressed again after a rest if it is ignored, because a popup has just been closed in the same way.
        while (Game.Scene == "Chat")
        {
            GoBack();
            for (var wait = 0; wait < 6 && Game.Scene == "Chat"; wait++)
                Game.Advance(0.1);
        }
    }

    /// <summary>Plays for a tenth of a second: answers, waits out chapter delays and continues.</summary>
    public void Step()
    {
        Assert.True(++_steps < MostSteps, $"The story does not come to what the test waits for. It is at {Record.LastMessageId}.");
        Act();
        Game.Advance(StepSeconds);
    }

    /// <summary>Collects the reward that the story is about to show.</summary>
    public void CollectReward()
    {
        Game.WaitUntil(() => Game.Popups.Count > 0);
        Game.Tap(CollectText);
        Game.WaitUntil(() => Game.Popups.Count == 0);
    }

    /// <summary>Collects rewards until none is left.</summary>
    public void CollectAll()
    {
        Game.Advance(1);
        for (var step = 0; Game.Popups.Count > 0 || Progress.IsLevelUpRewardsAvailable || Progress.PlayerProgressData.DelayedExperience > 0; step++)
        {
            Assert.True(step < 500, "There is always something left to collect.");
            Step();
        }
    }

    /// <summary>Plays until this action is the current one.</summary>
    public void PlayTo(string uid)
    {
        // Checked every frame, because a photo or a like is current only briefly.
        for (var frame = 0; Record.LastMessageId != uid; frame++)
        {
            Assert.True(frame < 12000, $"The story has not come to {uid}, but to {Record.LastMessageId}.");
            if (frame % 6 == 0)
                Act();
            Game.Advance(1 / 60.0);
        }
    }

    /// <summary>Asserts that the newest line is visible above the open answers.</summary>
    public void CheckNewestLineIsSeen()
    {
        Game.WaitUntil(() => !View.ChatAdapter.Moving);
        var panel = View.InputView.Parent!.CanvasRect.Top;
        Assert.InRange(View.ChatAdapter.Rows.Last().CanvasRect.Bottom, panel - 40, panel);
    }

    private void Act()
    {
        if (Game.Popups.Count > 0)
            GoBack();
        else if (DateView.Active)
            ActOnDate();
        else if (Progress.CurrentBook!.GetActionWithId(Record.LastMessageId) is Date && Game.Names.Contains("Date"))
            Game.Tap("Date");
        else if (Progress.CurrentBook!.GetActionWithId(Record.LastMessageId) is DateAR && Game.Names.Contains("Date"))
            LookIntoRoom();
        else if (View.InputView.Answers is { Count: > 0 } answers)
            Game.Tap(RichText.Strip(Choose(answers).Message));
        else if (Record.LastRewardUid == Record.LastMessageId && Record.NextChapterUnlockDateTime > Game.Get<IClock>().Local())
            Game.Sleep(TimeSpan.FromHours(12));
    }

    /// <summary>Starts the room date, which has tests of its own, ends it, and quits: its way out loads the menu, where onboarding would begin.</summary>
    private void LookIntoRoom()
    {
        Game.Tap("Date");
        Game.WaitUntil(() => Progress.IsDateNow);
        Progress.SetArDatePaid(false);
        Progress.FinishArDate();
        Game.Advance(StepSeconds);
        Game.Restart();
        Open();
    }

    private void ActOnDate()
    {
        if (DateView.InputView.Answers is { Count: > 0 } answers)
        {
            Game.Tap(RichText.Strip(Choose(answers).Message));
        }
        else if (DateView.Line is { } line)
        {
            if (!_dateLines.Contains(line))
                _dateLines.Add(line);
            Game.TapAt(180, 300);
        }
    }

    /// <summary>Presses the back key, or collects the reward that it cannot close.</summary>
    private void GoBack()
    {
        if (Game.Names.Contains(CollectText))
            Game.Tap(CollectText);
        else
            Game.Back();
    }

    /// <summary>The best affordable answer, or else a free one.</summary>
    private MessageVariant Choose(IReadOnlyList<MessageVariant> answers)
    {
        var wanted = answers[(answers[0].UID.Sum(letter => letter) + _seed) % answers.Count];
        return wanted.CurrencyPrice.Price == 0 || Progress.CanSpendCurrency(wanted.CurrencyPrice)
            ? wanted
            : answers.First(answer => answer.CurrencyPrice.Price == 0);
    }
}
