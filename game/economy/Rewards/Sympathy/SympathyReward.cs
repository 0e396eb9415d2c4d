namespace Kestrune.Controllers.Popups;

/// <summary>
/// What one sympathy popup gives, and when: tickets and experience when it has appeared, the rest when it is collected.
/// Each part is given once, however often it is asked for.
/// </summary>
internal sealed class SympathyReward
{
    private readonly ProgressManager _progressManager;
    private readonly ShowSympathyRewardPopupSignal _signal;
    private readonly ProfileData _profile;
    private readonly List<CurrencyPrice> _tickets = [];
    private readonly List<CurrencyPrice> _collected = [];

    public SympathyReward(
        ProgressManager progressManager, TicketsBalanceData tickets, PhotoGiftBalanceData photoGifts,
        ShowSympathyRewardPopupSignal signal)
    {
        (_progressManager, _signal) = (progressManager, signal);
        _profile = progressManager.CurrentProfile ?? new();
        if (!signal.State.AreTicketsGiven)
            GenerateTicketsRewards(signal.IsChapterFinish ? tickets.SympathyRewardChapterEnd : tickets.SympathyRewardChat);
        if (signal.IsChapterFinish)
            GenerateChapterRewards(photoGifts);
    }

    public bool IsCollected { get; private set; }

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<CurrencyPrice> Rewards => [new(Currency.Coins, Coins), .. _tickets, .. _collected];

    public bool IsDoubled => _signal.State.IsDoubled;

    public int Coins => _signal.Reward * Factor;

    private int Factor => IsDoubled ? 2 : 1;

    public void GiveTickets()
    {
        if (_signal.State.AreTicketsGiven)
            return;

        // Marked first: grants and mark are saved together.
        _signal.State.AreTicketsGiven = true;
        _progressManager.AddExperience(_signal.IsChapterFinish ? ExperienceSource.SympathyChapterFinished : ExperienceSource.SympathyCoin, delayed: true);
        foreach (var reward in _tickets)
            Give(reward, reward.TicketData!.BookId, ResourceTargetPlacement.match_person, factor: 1);
    }

    /// <summary>A video was watched: also when the reward was collected meanwhile.</summary>
    public void Double()
    {
        if (IsDoubled)
            return;

        _signal.State.IsDoubled = true;
        if (IsCollected)
            GiveCoins(_signal.Reward);
    }

    public void Collect()
    {
        GiveTickets();
        if (IsCollected)
            return;

        IsCollected = true;
        _signal.CollectedCallback?.Invoke();
        GiveCoins(Coins);
        foreach (var reward in _collected)
            Give(reward, reward.CurrentCurrency == Currency.PhotoGifts ? reward.GiftsPhotoType.ToString() : "", ResourceTargetPlacement.relation_level_up, Factor);
    }

    private void GiveCoins(int count) =>
        Give(new CurrencyPrice(Currency.Coins, count), "", ResourceTargetPlacement.relation_level_up, Factor);

    private void Give(CurrencyPrice reward, string itemId, ResourceTargetPlacement placement, int factor) =>
        _progressManager.AddCurrency(reward.CurrentCurrency, reward.Price, placement, itemId,
        [
            _profile.BundleId, _profile.Gender, _profile.IsPaid ? 1 : 0, _progressManager.GetCurrentBookProgress()?.CurrentChapterIndex ?? 0,
            _signal.IsChapterFinish ? "chapter_finish" : "chapter_middle", factor,
        ]);

    /// <summary>For this character and for somebody whom the player could get to know better.</summary>
    private void GenerateTicketsRewards(int count)
    {
        var other = _progressManager.GetRandomStoryMatch(_profile.BundleId);
        foreach (var bookId in new[] { _profile.BundleId, other?.BundleId })
        {
            if (!string.IsNullOrEmpty(bookId) && count > 0)
                _tickets.Add(new(Currency.Tickets, count, new TicketsData { BookId = bookId, Count = count }));
        }
    }

    private void GenerateChapterRewards(PhotoGiftBalanceData photoGifts)
    {
        if (_profile.IsGifts)
        {
            // Two at most: what the first gift photos of this story are opened with.
            foreach (var kind in _progressManager.LoadOrCreateBookProgress(_profile).GetUsedPhotoGiftsType().Take(2))
                _collected.Add(new(Currency.PhotoGifts, photoGifts.SympathyReward.Find(gifts => gifts.TypeGifts == kind)?.Count ?? 1, kind));
        }

        if (_progressManager.IsGetRewardsEventPoint && _progressManager.GetRewardEventsPoint(ExperienceSource.SympathyChapterFinished) is { Price: > 0 } points)
            _collected.Add(points);
    }
}
