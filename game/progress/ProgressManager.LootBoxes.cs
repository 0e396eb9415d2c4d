namespace Kestrune.Manager;

/// <summary>Loot boxes: the purchase counts, which raise the odds of the top prize, and the boxes that are paid for but not yet opened.</summary>
public sealed partial class ProgressManager
{
    /// <summary>Boxes that are paid for and not collected yet.</summary>
    public IReadOnlyList<PaidLootBox> PaidLootBoxes => _playerProgressData.PaidLootBoxes;

    /// <summary>Purchases since the counter was last reset.</summary>
    public int CountAttemptLootBox(LootboxType kind) => FindLootBox(kind)?.CountAttempt ?? 0;

    public void LootBoxBuy(LootboxType kind, int photoGiftsReceived)
    {
        if (FindLootBox(kind) is not { } box)
            _playerProgressData.LootBoxes.Add(box = new LootBoxData { LootboxType = kind });
        box.CountAttempt++;
        box.CountBuyLootBox++;

        AnalyticsManager.LootBoxBuy(
            _gameDataManager.GetPhotoGiftsTypeByLootBox(kind).ToString(),
            kind.ToString(),
            photoGiftsReceived,
            box.CountBuyLootBox);
        CheckMaxAttemptLootBox(kind, box.CountAttempt);
    }

    /// <summary>Stores a paid box until it is collected. Call it in the same frame as the spend, so that both are in one commit.</summary>
    public void KeepLootBox(LootboxType kind, List<PhotoGiftsData> prize)
    {
        _playerProgressData.PaidLootBoxes.Add(new() { LootboxType = kind, Rewards = prize });
    }

    /// <summary>Grants a box's contents and removes it from the pending boxes.</summary>
    public void CollectLootBox(LootboxType kind, IReadOnlyList<PhotoGiftsData> prize)
    {
        // Boxes with the same prize are interchangeable, so the first match is removed.
        if (_playerProgressData.PaidLootBoxes.Find(box => box.LootboxType == kind && HaveSamePrize(box.Rewards, prize)) is { } paid)
            _playerProgressData.PaidLootBoxes.Remove(paid);

        if (kind.IsEventBox())
        {
            AddCurrency(Currency.EventPoints, prize[0].Count, ResourceTargetPlacement.bank_event_conversion);
            return;
        }

        foreach (var gifts in prize)
            AddCurrency(Currency.PhotoGifts, gifts.Count, ResourceTargetPlacement.bank_gifts_conversion, gifts.TypeGifts.ToString());
    }

    public void CheckMaxAttemptLootBox(LootboxType kind, int attempt)
    {
        if (_gameDataManager.IsMaxAttemptNumberLootBox(kind, attempt) && FindLootBox(kind) is { } box)
            box.CountAttempt = 0;
    }

    private static bool HaveSamePrize(IReadOnlyList<PhotoGiftsData> one, IReadOnlyList<PhotoGiftsData> other) =>
        one.Select(static gifts => (gifts.TypeGifts, gifts.Count)).SequenceEqual(other.Select(static gifts => (gifts.TypeGifts, gifts.Count)));

    private LootBoxData? FindLootBox(LootboxType kind) => _playerProgressData.LootBoxes.Find(box => box.LootboxType == kind);
}
