namespace Kestrune.Data.Settings;

/// <summary>The deck sizes, the deck refresh times, and the chapters that unlock features.</summary>
public sealed class OutOfProfilesBalanceData
{
    public int ProfileSinglePurchaseCoinsPrice { get; set; }

    public int ProfilePackPurchaseCoinsPrice { get; set; }

    public int ProfileSingleCount { get; set; }

    public int ProfilePackCount { get; set; }

    public int ProfileRefreshCount { get; set; }

    /// <summary>Minutes.</summary>
    public int ProfilesFirstRefreshTime { get; set; }

    /// <summary>Minutes.</summary>
    public int ProfilesNextRefreshTime { get; set; }

    public int TutorialDecksCount { get; set; }

    public float ProfileSingleRefreshStoryChance { get; set; }

    public int StoryCharsPerDayWithCoins { get; set; }

    public int FreeStoryCharsPerRefresh { get; set; }

    public int HotPhotoUnlockChapter { get; set; }

    public int DatesArUnlockChapter { get; set; }

    /// <summary>The chapter that opens the gallery of photo gifts.</summary>
    public int GiftsOpen { get; set; }
}
