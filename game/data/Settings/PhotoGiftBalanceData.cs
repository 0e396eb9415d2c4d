namespace Kestrune.Data.Settings;

/// <summary>Photo gifts that come with a match and with a chapter's end.</summary>
public sealed class PhotoGiftBalanceData
{
    public List<PhotoGiftsData> MatchReward { get; set; } = [];

    public List<PhotoGiftsData> SympathyReward { get; set; } = [];
}
