namespace Kestrune.Manager;

/// <summary>How often each loot box was bought, as the big prize grows likelier with every attempt, and the boxes that still have to be opened.</summary>
public sealed partial class ProgressManager
{
    /// <summary>Boxes that are paid for and not collected yet.</summary>
    public IReadOnlyList<PaidLootBox> PaidLootBoxes => _playerProgressData.PaidLootBoxes;

    /// <summary>Purchases since the last sure prize.</summary>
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

    /// <summary>Keeps a box until it is collected. Together with the spend, so that one save holds both.</summary>
    public void KeepLootBox(LootboxType kind, List<PhotoGiftsData> prize)
    {
        _playerProgressData.PaidLootBoxes.Add(new() { LootboxType = kind, Rewards = prize });
    }

    /// <summary>Grants what lies in a box. It is no longer kept after that.</summary>
    public void CollectLootBox(LootboxType kind, IReadOnlyList<PhotoGiftsData> prize)
    {
        // Of two boxes with the same prize it does not matter which one goes.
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
