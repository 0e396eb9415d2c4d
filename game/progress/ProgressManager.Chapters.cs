namespace Kestrune.Manager;

/// <summary>The open chat's chapter progress, and the waits between chapters.</summary>
public sealed partial class ProgressManager
{
    private const int LastSkipMessageNumber = 5;
    private const int SympathyTrophyChapter = 10;

    public int SkipDelayPrice => GetSkipChapterPrice();

    public string SkipDelaySale => GetSkipChapterSale();

    /// <summary>Which skip line the player sends next, from 0 to 5.</summary>
    public int SkipDelayMessageNumber => _playerProgressData.SkipChapterMessageNumber;

    public float CurrentSympathyProgress => _currentBookProgressData?.SympathyProgress ?? 0;

    public int GetCurrentChapterIndex() => _currentBookProgressData?.CurrentChapterIndex ?? 0;

    public void StartNewChapter(int chapterIndex)
    {
        if (_currentBookProgressData is not { } record)
            return;

        record.CurrentChapterIndex = chapterIndex;
        record.NextChatMessageText = [];
        record.NextChapterUnlockDateTimeBinary = 0;
        record.NeedSave = true;
        OnStartNewChapterEvent(chapterIndex);

        var isDate = _currentBook?.IsDateChapter(chapterIndex) == true;
        AnalyticsManager.StartChapterEvent(chapterIndex, CurrentProfile, isDate, record.SkipPurchasedCount > 1 ? "chapter_paid" : "chapter_free");
        SessionStart("Chat");
    }

    /// <summary>The count includes the chapter that has just ended.</summary>
    public void ChapterFinished(int finishedCount)
    {
        if (_currentBookProgressData is not { } record)
            return;

        record.KnowsVisits |= record.UnlockedChapterIndex == 0;
        record.UnlockedChapterIndex = finishedCount;
        record.NeedSave = true;
        if (finishedCount == SympathyTrophyChapter)
            _signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_sympathy_level, TrophyValue = 1 });
        _signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_unlock_sympathy_level, TrophyValue = finishedCount });
    }

    /// <summary>Starts the wait for the next chapter. After a bought skip the schedule of the skipped wait goes on.</summary>
    public void SetNextChapterUnlockDate(DateTime localTime)
    {
        if (_currentBookProgressData is not { } record)
            return;

        if (!record.HasNextChapter)
        {
            record.NextChapterUnlockDateTimeBinary = BinaryTimes.Write(_clock.Local(), _clock.Zone);
        }
        else if (record.SkipPurchasedCount < 2)
        {
            record.NextChapterUnlockDateTimeBinary = BinaryTimes.Write(localTime, _clock.Zone);
            record.ChapterWaitMinutes = (localTime - _clock.Local()).TotalMinutes;
        }
        else
        {
            record.NextChapterUnlockDateTimeBinary = record.FreeNextChapterUnlockDateTimeBinary;
        }

        record.NeedSave = true;
    }

    /// <summary>Resets the skip counter after a wait has expired normally. A skipped wait keeps the counter and the old schedule.</summary>
    public void ResetSkipChaptersCounter()
    {
        // After a skip the unlock time is earlier than the original one, however late the player returns.
        if (_currentBookProgressData is not { } record
            || record.FreeNextChapterUnlockDateTime > record.NextChapterUnlockDateTime)
        {
            return;
        }

        record.SkipPurchasedCount = 1;
        record.FreeNextChapterUnlockDateTimeBinary = 0;
        record.NeedSave = true;
    }

    /// <summary>The price in gifts. It rises with each skip in a book; the player's very first skip is discounted.</summary>
    public int GetSkipChapterPrice()
    {
        var prices = _gameDataManager.PricesData;
        if (!_playerProgressData.SkipChapterTutorialUsed)
            return prices.SkipChapterGrace;

        var skips = LoadBookProgressFromCache(CurrentProfile?.BundleId ?? "")?.NewSkipPurchasedCount ?? 0;
        var price = MathF.Ceiling(MathF.Pow(prices.ChapterSkipIncrementPercent, skips) * prices.ChapterSkipBasePrice);
        // Capped: the price grows exponentially.
        return price < int.MaxValue ? (int)price : int.MaxValue;
    }

    /// <summary>The sale label on the skip button; empty if there is no discount.</summary>
    public string GetSkipChapterSale()
    {
        float fullPrice = _gameDataManager.PricesData.SkipChapterFullPrice;
        if (fullPrice <= 0)
            return "";

        var sale = 100 - (int)Math.Min(GetSkipChapterPrice() / fullPrice * 100, 100);
        return sale <= 0 ? "" : $"<size=50%><uppercase>{Localization.Get("loc_sale")}</uppercase></size>\n{sale}%";
    }

    /// <summary>Pays and ends the wait. The caller must check the balance first.</summary>
    public void PurchaseChapterSkip()
    {
        if (_currentBookProgressData is not { } record)
            return;

        SpendCurrency(
            Currency.Gifts,
            GetSkipChapterPrice(),
            ResourceTargetPlacement.skip_chapter_timeout,
            "",
            [
                CurrentProfile?.BundleId ?? "",
                CurrentProfile?.Gender ?? "",
                CurrentProfile?.IsPaid == true ? 1 : 0,
                record.CurrentChapterIndex,
                record.SkipPurchasedCount,
            ]);

        UpdateSkipChapterMessageNumber();
        if (_playerProgressData.SkipChapterTutorialUsed)
            record.NewSkipPurchasedCount++;
        _playerProgressData.SkipChapterTutorialUsed = true;

        EndWait(record);
        record.SkipPurchasedCount++;
        record.NeedSave = true;

        _signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_skip_chapter, TrophyValue = 1 });
        OnPurchaseSkipChapterEvent();
    }

    public void UpdateSkipChapterMessageNumber()
    {
        var next = _playerProgressData.SkipChapterMessageNumber + 1;
        _playerProgressData.SkipChapterMessageNumber = next > LastSkipMessageNumber ? 0 : next;
    }

    /// <summary>Stores the chapter's new total and reports the gain. A total of 0 is left out.</summary>
    public void AddSympathy(float gained, float total)
    {
        if (total > 0)
            ChangeOpenBook(record => record.SympathyProgress = total);
        if (gained > 0)
            OnSympathyValueChangedEvent(gained);
    }

    /// <summary>Fills the sympathy bar at the end of a chapter.</summary>
    public void SetChapterEndSympathy()
    {
        if (_currentBookProgressData is not { CurrentChapter: { } chapter } record)
            return;

        record.SympathyProgress = chapter.SymapathyRaiseActionCount;
        record.NeedSave = true;
        OnSympathyValueChangedEvent(record.SympathyProgress);
    }

    public void ResetCurrentSympathyProgress()
    {
        if (_currentBookProgressData is not null)
            _currentBookProgressData.SympathyProgress = 0;
    }

    // The skip moves the saved unlock time, so it still counts if the player leaves the chat before the next chapter starts.
    private void EndWait(BookProgressData record)
    {
        var isWaiting = record.NextChapterUnlockDateTime > _clock.Local();
        if (isWaiting || record.FreeNextChapterUnlockDateTimeBinary == 0)
            record.FreeNextChapterUnlockDateTimeBinary = record.NextChapterUnlockDateTimeBinary;
        if (isWaiting)
            record.NextChapterUnlockDateTimeBinary = BinaryTimes.Write(_clock.Local(), _clock.Zone);
    }
}
