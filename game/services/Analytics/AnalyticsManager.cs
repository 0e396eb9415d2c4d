namespace Kestrune.Manager;

/// <summary>What the game reports of itself.</summary>
public sealed class AnalyticsManager
{
    public void Initialize()
    {
    }

    public static void FunnelAction(FirstSessionFunnel step)
    {
    }

    public static void PopupShow(string popupName)
    {
    }

    public static void PopupClose(string popupName)
    {
    }

    public static void MainScrrenClickButtonEvent(MenuTabs button)
    {
    }

    public static void MatchEvent(MatchActionType action, MatchProfilePackType packType, ProfileData profile)
    {
    }

    /// <summary>The match popup was left for the chat.</summary>
    public static void MatchScreenClose()
    {
    }

    public static void AllCoinsGet(int amount, string placement)
    {
    }

    public static void AllPresentsGet(int amount, string placement)
    {
    }

    public static void AllCoinsSpent(int amount, string placement)
    {
    }

    public static void AllPresentsSpent(int amount, string placement)
    {
    }

    public static void GetTickets(string bookId, int count, string placement)
    {
    }

    public static void GainExpEvent(int points, int level, string source)
    {
    }

    public static void GetFiresTournamentEvent(ProfileData? profile, string source)
    {
    }

    public static void LootBoxBuy(string photoGifts, string lootBox, int received, int boxesBought)
    {
    }

    /// <summary>"f" or "m".</summary>
    public static void SelectGenderEvent(string gender)
    {
    }

    public static void SelectInterestsEvent(IReadOnlyList<string> interests)
    {
    }

    public static void StartChapterEvent(int chapterIndex, ProfileData? profile, bool isDate, string payment)
    {
    }

    public static void PhotoUnlockEvent(ProfileData? profile, Photo photo)
    {
    }

    public static void PhotoPurchaseEvent(ProfileData profile, Photo photo, PhotoUnlockSourceType source)
    {
    }

    /// <summary>With the number of hot photos bought in the book, from 1 to 5.</summary>
    public static void PurchaseHotPhotoAf(int number)
    {
    }

    public static void PhotoGiftPurchaseEvent(ProfileData profile, GiftsPhoto photo)
    {
    }

    public static void BqCustomEvent(BqCustomEvents kind, IReadOnlyList<object?> parameters)
    {
    }

    /// <summary>The conversation was opened or left, or a choice was made in it.</summary>
    public static void ChatFb(ChatEventType kind, ProfileData profile, int chapterIndex, string actionUid)
    {
    }

    /// <summary>Each message of a story's first chapter.</summary>
    public static void ChatFirstChapterFb(ProfileData profile, string actionUid)
    {
    }

    public static void EndChapterEvent(int chapterIndex, ProfileData? profile, bool isDate)
    {
    }

    public static void MessageSpentEvent(ProfileData? profile, MessageVariant answer, AnalyticsChapterType place)
    {
    }

    public static void SkipChapterDelayEvent(ProfileData? profile, int chapterIndex, int price, int skipCount, string source)
    {
    }

    /// <summary>"close_button", "skip_chapter" or "menu_cards".</summary>
    public static void OfflinePopupActionsEvent(ProfileData? profile, string action)
    {
    }

    public static void ShowGallery(ProfileData? profile, GalleryOpenSource source)
    {
    }

    /// <summary>The minutes that the player was on the last level.</summary>
    public static void LevelUpEvent(int minutes, int level)
    {
    }

    public static void LevelUpFb(int level)
    {
    }

    /// <param name="point">"chapter_end" or "chat".</param>
    /// <param name="multiplier">"x1" or "x2".</param>
    /// <param name="unlockType">"chapter_paid" or "chapter_free".</param>
    public static void ShowSympathyReward(ProfileData profile, int chapter, string point, string multiplier, string unlockType)
    {
    }
}
