namespace Kestrune.Manager;

/// <summary>How often each loot box was bought; the big prize grows likelier with every attempt.</summary>
public sealed partial class ProgressManager
{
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

    public void CheckMaxAttemptLootBox(LootboxType kind, int attempt)
    {
        if (_gameDataManager.IsMaxAttemptNumberLootBox(kind, attempt) && FindLootBox(kind) is { } box)
            box.CountAttempt = 0;
    }

    private LootBoxData? FindLootBox(LootboxType kind) => _playerProgressData.LootBoxes.Find(box => box.LootboxType == kind);
}
