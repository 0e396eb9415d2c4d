/*
 * Works out what a relationship reward contains and pays it in two stages. The constructor fixes
 * the tickets, photo gifts and event points; GiveTickets pays the first stage and Collect the
 * rest, calling GiveTickets itself in case it has not run. Double may come before or after Collect
 * and leads to the same number of coins. What was already granted is kept partly in the signal's
 * State, which outlives this object, and partly in IsCollected, which doesn't.
 */
namespace Kestrune.Controllers.Popups;

/// <summary>
/// The grants of one sympathy popup: tickets and experience when it has appeared, the rest on collect. Each grant is idempotent.
/// </summary>
internal sealed class SympathyReward
{
    private readonly ProgressManager _progressManager;
    private readonly ShowSympathyRewardPopupSignal _signal;
    private readonly ProfileData _profile;
    private readonly List<CurrencyPrice> _tickets = [];
    private readonly List<CurrencyPrice> _photoGifts = [];

    public SympathyReward(
        ProgressManager progressManager, TicketsBalanceData tickets, PhotoGiftBalanceData photoGifts,
        ShowSympathyRewardPopupSignal signal)
    {
        (_progressManager, _signal) = (progressManager, signal);
        _profile = progressManager.CurrentProfile ?? new();
        // When a popup resumes after its tickets were given, the list stays empty, so they are
        // neither shown nor paid again.
        if (!signal.State.AreTicketsGiven)
            GenerateTicketsRewards(signal.IsChapterFinish ? tickets.SympathyRewardChapterEnd : tickets.SympathyRewardChat);
        // In the middle of a chapter the reward ends with tickets and coins. Photo gifts and event
        // points belong to the chapter's end.
        if (!signal.IsChapterFinish)
            return;

        if (progressManager.HasGiftGallery(_profile))
            GeneratePhotoGiftsRewards(photoGifts);

        if (progressManager.IsGetRewardsEventPoint && progressManager.GetRewardEventsPoint(ExperienceSource.SympathyChapterFinished) is { Price: > 0 } points)
            EventPoints = points;
    }

    public bool IsCollected { get; private set; }

    public IReadOnlyList<CurrencyPrice> Tickets => _tickets;

    public IReadOnlyList<CurrencyPrice> PhotoGifts => _photoGifts;

    /// <summary>Null unless a holiday event pays for this reward.</summary>
    public CurrencyPrice? EventPoints { get; }

    /// <summary>
    /// Built anew on each read, so the coins follow a doubling that happened since the last one.
    /// </summary>
    public IEnumerable<CurrencyPrice> PaidOnCollect => [new(Currency.Coins, Coins), .. _photoGifts, .. EventPoints is null ? [] : new[] { EventPoints }];

    public bool IsDoubled => _signal.State.IsDoubled;

    /// <summary>
    /// A reward of 50 gives 50, or 100 once the state is doubled.
    /// </summary>
    public int Coins => _signal.Reward * Factor;

    private int Factor => IsDoubled ? 2 : 1;

    public void GiveTickets()
    {
        if (_signal.State.AreTicketsGiven)
            return;

        // The marker is saved in the same commit as the grants.
        _signal.State.AreTicketsGiven = true;
        _progressManager.AddExperience(_signal.IsChapterFinish ? ExperienceSource.SympathyChapterFinished : ExperienceSource.SympathyCoin, delayed: true);
        foreach (var reward in _tickets)
            Give(reward, reward.TicketData!.BookId, ResourceTargetPlacement.match_person, factor: 1);
    }

    /// <summary>Doubles the coins after a video. If they were collected meanwhile, it pays the difference.</summary>
    public void Double()
    {
        if (IsDoubled)
            return;

        _signal.State.IsDoubled = true;
        // Collect has paid the single amount by now, so one more Reward completes the double: 50 +
        // 50 = 100. If the doubling comes first, nothing is paid here and Collect pays the 100.
        if (IsCollected)
            Give(new(Currency.Coins, _signal.Reward), "", ResourceTargetPlacement.relation_level_up, Factor);
    }

    public void Collect()
    {
        // Covers a popup that is collected or dismissed before its opening animation has ended.
        GiveTickets();
        if (IsCollected)
            return;

        // Set before the callback and the grants, so a call that comes back in here from either of
        // them returns early. The collect button and the dismissal of the popup both end up in
        // this method.
        IsCollected = true;
        _signal.CollectedCallback?.Invoke();
        foreach (var reward in PaidOnCollect)
            Give(reward, reward.CurrentCurrency == Currency.PhotoGifts ? reward.GiftsPhotoType.ToString() : "", ResourceTargetPlacement.relation_level_up, Factor);
    }

    /// <summary>
    /// The price is granted as it stands. The factor is only passed along in the list of details,
    /// so callers must multiply beforehand.
    /// </summary>
    private void Give(CurrencyPrice reward, string itemId, ResourceTargetPlacement placement, int factor) =>
        _progressManager.AddCurrency(reward.CurrentCurrency, reward.Price, placement, itemId,
        [
            _profile.BundleId, _profile.Gender, _profile.IsPaid ? 1 : 0, _progressManager.GetCurrentBookProgress()?.CurrentChapterIndex ?? 0,
            _signal.IsChapterFinish ? "chapter_finish" : "chapter_middle", factor,
        ]);

    /// <summary>Tickets for this character and for a random other one.</summary>
    private void GenerateTicketsRewards(int count)
    {
        // Without another story the second id is null and is skipped below, which leaves one
        // ticket reward. A count of 0 leaves none.
        var other = _progressManager.GetRandomStoryMatch(_profile.BundleId);
        foreach (var bookId in new[] { _profile.BundleId, other?.BundleId })
        {
            if (!string.IsNullOrEmpty(bookId) && count > 0)
                _tickets.Add(new(Currency.Tickets, count, new TicketsData { BookId = bookId, Count = count }));
        }
    }

    /// <summary>The kinds that the book's first two gift photos cost.</summary>
    private void GeneratePhotoGiftsRewards(PhotoGiftBalanceData balance)
    {
        // At most two kinds. A kind that is missing from the balance data still gives 1.
        foreach (var kind in _progressManager.LoadOrCreateBookProgress(_profile).GetUsedPhotoGiftsType().Take(2))
            _photoGifts.Add(new(Currency.PhotoGifts, balance.SympathyReward.Find(gifts => gifts.TypeGifts == kind)?.Count ?? 1, kind));
    }
}
