using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>
/// Ends a chapter: its reward, its closing photo, then the wait for the next one. To play a photo or a download in between,
/// it returns that action followed by its own; the player's record and the action's flags say which steps are done.
/// </summary>
public sealed class ChatEndChapterController(
    ChatAction chatAction,
    GameDataManager gameDataManager,
    ProgressManager progressManager,
    PopupManager popupManager,
    AssetBundleManager assetBundleManager,
    SignalBus signalBus,
    ChatView chatView,
    RewardsParams rewardsParams,
    StoryReward storyReward,
    NotificationManager notificationManager,
    IFrames frames,
    IClock clock) : BaseChatInputActionController(chatAction)
{
    private const double BarSeconds = 2;

    private readonly ChapterEnd _chapterEndData = (ChapterEnd)chatAction;
    private bool _isSkipped;

    private int Chapter => _chapterEndData.ChapterIndex;

    private BookProgressData Record =>
        progressManager.GetCurrentBookProgress() ?? throw new InvalidOperationException("A chapter ends, but no book is open.");

    private bool IsDateChapter => progressManager.CurrentBook?.IsDateChapter(Chapter) == true;

    private string CharacterName => Localization.Get(progressManager.CurrentProfile?.ProfileName ?? "");

    private bool IsCharacterBack => clock.Local() >= Record.NextChapterUnlockDateTime && progressManager.CurrentBook?.HasChapter(Chapter + 1) == true;

    /// <summary>A player who reopens the chat too early is told once how long the wait still is.</summary>
    private bool IsOfflinePopupDue => _chapterEndData is { NoDelayFinished: true, HideOfflinePopup: false } && !IsCharacterBack
        && !IsStoryEndKnown && !storyReward.IsDue(_chapterEndData) && !assetBundleManager.PreloadBundlesInProgress(progressManager.CurrentBookId ?? "");

    /// <summary>There is no wait after the last chapter. The popup says so once, until the book has gone on.</summary>
    private bool IsStoryEndKnown => !Record.HasNextChapter && Record.KnownStoryEnd > Chapter;

    public override void UpdateInputView() => FillSkipPanel();

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if (Record.IsAheadOfBook)
        {
            chatView.ShowStoryEnd(true);
            await frames.Until(() => !Record.IsAheadOfBook, stop);
            return [];
        }

        if (IsOfflinePopupDue)
        {
            // The popup sells the end of the wait, which is worth nothing while photos are missing.
            if (await LoadBookAssets() is { } photos)
                return photos;
            if (!await ShowOfflinePopup(stop))
                return [];
        }

        progressManager.SetNextChapterMessage(_chapterEndData.Index);
        if (Record.UnlockedChapterIndex <= Chapter)
            progressManager.ChapterFinished(Chapter + 1);

        if (Record.NextChapterUnlockDateTimeBinary == 0)
            progressManager.SetNextChapterUnlockDate(clock.Local().AddMinutes(gameDataManager.GetChapterDelayValue(_chapterEndData.Delay)));
        if (storyReward.IsDue(_chapterEndData))
        {
            if (!await GiveReward(stop))
                return [];
            FinishChapter();
        }

        if (_chapterEndData is { ChapterPhoto: { } photo, IsShowPhoto: false })
        {
            _chapterEndData.IsShowPhoto = true;
            return [photo, _chapterEndData];
        }

        if (await LoadBookAssets() is { } download)
            return download;
        if (stop.IsCancellationRequested)
            return [];

        chatView.ShowStoryEnd(!Record.HasNextChapter);
        if (!await frames.Until(() => Record.HasNextChapter, stop))
            return [];

        // Polled, not a delay: the device may sleep, or its clock may be changed.
        progressManager.PurchaseSkipChapterEvent += ProgressManagerOnPurchaseSkipChapterEvent;
        var wait = Record.NextChapterUnlockDateTime - clock.Local();
        chatView.SetSkipDelayTime(wait);
        chatView.ShowSkipPanel(wait > TimeSpan.Zero);
        if (!await frames.Until(() => _isSkipped || clock.Local() >= Record.NextChapterUnlockDateTime, stop) || _isSkipped)
            return [];

        chatView.ShowSkipPanel(false);
        progressManager.ResetSkipChaptersCounter();
        return [];
    }

    public override void ReleaseController()
    {
        progressManager.PurchaseSkipChapterEvent -= ProgressManagerOnPurchaseSkipChapterEvent;
        chatView.ShowSkipPanel(false);
        chatView.ShowStoryEnd(false);
    }

    private void ProgressManagerOnPurchaseSkipChapterEvent()
    {
        _isSkipped = true;
        chatView.ShowSkipPanel(false);
    }

    private async Task<bool> ShowOfflinePopup(CancellationToken stop)
    {
        if (!await popupManager.WaitForTurn(stop))
            return false;

        // The character may have come back during the wait.
        if (IsOfflinePopupDue)
        {
            _chapterEndData.HideOfflinePopup = true;
            if (!Record.HasNextChapter)
                Record.KnownStoryEnd = Chapter + 1;
            signalBus.Fire(new ShowUserOfflinePopupSignal { ProfileName = CharacterName });
        }

        return true;
    }

    /// <summary>After the reward popup has closed, the character goes offline and the play session ends.</summary>
    private void FinishChapter()
    {
        AnalyticsManager.EndChapterEvent(Chapter, progressManager.CurrentProfile, IsDateChapter);
        signalBus.Fire<UpdateProfileStatusSignal>();
        progressManager.SessionFinish(chapterFinished: true);

        // The wait begins without the offline popup, which otherwise does this.
        notificationManager.AllowReminders();
    }

    /// <summary>Runs as the reward is collected, so that both are saved together and a crash neither loses nor repeats the count.</summary>
    private void CountDate()
    {
        if (IsDateChapter)
            signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_dates, TrophyValue = 1 });
    }

    private async Task<bool> GiveReward(CancellationToken stop)
    {
        // A player who sees the character leave needs no popup about it.
        _chapterEndData.HideOfflinePopup = true;

        // Nothing else can be opened while the bar fills. An open popup, such as a photo being scratched, is finished first.
        if (!await popupManager.WaitForTurn(stop))
            return false;

        popupManager.LockEventSystem(true);
        try
        {
            progressManager.SetChapterEndSympathy();
            if (!await frames.Delay(BarSeconds, stop))
                return false;
        }
        finally
        {
            popupManager.LockEventSystem(false);
        }

        return await storyReward.Give(_chapterEndData, new ShowSympathyRewardPopupSignal
        {
            Reward = rewardsParams.EndChapterSympathyReward,
            ProfileName = CharacterName,
            IsChapterFinish = true,
            ChapterIndex = Chapter + 1,
            CollectedCallback = CountDate,
        }, stop);
    }

    private void FillSkipPanel()
    {
        progressManager.InitXpView(chatView.XpViewChapterSkip);
        chatView.SetSkipDelayPrice(progressManager.SkipDelayPrice, CharacterName, progressManager.SkipDelayMessageNumber, progressManager.SkipDelaySale);
        chatView.SetEventCount(progressManager.FindEventPoints(ExperienceSource.ChapterSkip));
    }

    /// <summary>A download action followed by this chapter end, or null if nothing is missing.</summary>
    private async Task<List<ChatAction>?> LoadBookAssets()
    {
        if (progressManager.CurrentBook is not { } book)
            return null;

        var bundles = book.GetChaptersBundlesId(progressManager.GetCurrentChapterIndex() + 1);
        var size = await assetBundleManager.GetDownloadSizeAsync(bundles);
        if (size <= 0)
            return null;

        _chapterEndData.HideOfflinePopup = true;
        return [new ChatDownloadActionData(book.BookName, size, bundles), _chapterEndData];
    }
}
