/*
 * Sends story events that identify the book by its bundle id. Where the profile may be null, its
 * id and gender become null values: these keep their positions for the length check in Send, and
 * CustomEvent leaves them out before any service sees them. Chapter and price texts come from the
 * two helpers at the end, so a change there alters several events at once.
 */
namespace Kestrune.Manager;

/// <summary>Reports of chats, dates and photos.</summary>
public sealed partial class AnalyticsManager
{
    /// <param name="payment">"chapter_paid" or "chapter_free".</param>
    public static void StartChapterEvent(int chapterIndex, ProfileData? profile, bool isDate, string payment) =>
        Send(
            AnalyticsKeys.StartChapter,
            profile?.BundleId, chapterIndex, ChapterTypeName(isDate), PreferencesAnalytics.SessionNumber, profile?.Gender, payment);

    /// <summary>
    /// Passes the same values in the same order as StartChapterEvent, except for the payment, which
    /// this event does not have.
    /// </summary>
    public static void EndChapterEvent(int chapterIndex, ProfileData? profile, bool isDate) =>
        Send(
            AnalyticsKeys.EndChapter,
            profile?.BundleId, chapterIndex, ChapterTypeName(isDate), PreferencesAnalytics.SessionNumber, profile?.Gender);

    public static void StartArChapterEvent(ProfileData profile) =>
        Send(AnalyticsKeys.StartArChapter, profile.BundleId, PreferencesAnalytics.SessionNumber, profile.Gender);

    public static void EndArChapterEvent(ProfileData profile) =>
        Send(AnalyticsKeys.EndArChapter, profile.BundleId, PreferencesAnalytics.SessionNumber, profile.Gender);

    /// <param name="action">"tutorial_ar_open", "tutorial_vip_start", "tutorial_ar_radar" or "tutorial_vip_finish".</param>
    public static void ArTutorialStep(string action) =>
        Send(AnalyticsKeys.ArTutorial, action, PreferencesAnalytics.TimeInGameNow, PreferencesAnalytics.SessionNumber);

    /// <summary>
    /// The profile may be null, but the answer and its price are read without a check. The price
    /// goes out as it is, while the photo purchases send it as text.
    /// </summary>
    public static void MessageSpentEvent(ProfileData? profile, MessageVariant answer, AnalyticsChapterType source) =>
        Send(
            AnalyticsKeys.MessageSpent,
            profile?.BundleId, answer.UID, source.ToString(), Instance._progressManager.Language,
            answer.CurrencyPrice.CurrentCurrency.ToString(), answer.CurrencyPrice.Price, profile?.Gender);

    public static void SkipChapterDelayEvent(ProfileData? profile, int chapterIndex, int price, int costMultiplier, string source) =>
        Send(AnalyticsKeys.SkipChapter, profile?.BundleId, profile?.Gender, chapterIndex, price, costMultiplier, source);

    /// <param name="action">"close_button", "skip_chapter" or "menu_cards".</param>
    public static void OfflinePopupActionsEvent(ProfileData? profile, string action) =>
        Send(AnalyticsKeys.OfflinePopup, profile?.BundleId, action);

    public static void StartDateEvent(ProfileData profile, string dateId) =>
        Send(AnalyticsKeys.StartDate, profile.BundleId, dateId, profile.Gender);

    public static void PhotoUnlockEvent(ProfileData? profile, Photo photo) =>
        Send(AnalyticsKeys.PhotoUnlock, profile?.BundleId, photo.PhotoId, profile?.Gender);

    /// <summary>
    /// The last value depends on the currency alone: a price in gifts gives "photo_hot", any other
    /// currency gives "photo_normal".
    /// </summary>
    public static void PhotoPurchaseEvent(ProfileData profile, Photo photo, PhotoUnlockSourceType source)
    {
        // A photo without a price is still reported, with the currency and amount of a new
        // CurrencyPrice. Without this fallback the reads below would fail on null.
        var price = photo.CurrencyPrice ?? new();
        Send(
            AnalyticsKeys.PhotoPurchase,
            profile.BundleId, photo.PhotoId, source.ToString(), price.CurrentCurrency.ToString(), PriceText(price), profile.Gender,
            price.CurrentCurrency == Currency.Gifts ? AnalyticsParameters.HotPhoto : AnalyticsParameters.NormalPhoto);
    }

    /// <summary>
    /// Differs from PhotoPurchaseEvent in that it sends the kind of gift in place of the currency,
    /// and neither a source nor a hot or normal mark.
    /// </summary>
    public static void PhotoGiftPurchaseEvent(ProfileData profile, GiftsPhoto photo)
    {
        var price = photo.CurrencyPrice ?? new();
        Send(AnalyticsKeys.PhotoGiftPurchase, profile.BundleId, photo.PhotoId, price.GiftsPhotoType.ToString(), PriceText(price), profile.Gender);
    }

    /// <summary>The number counts the hot photos bought in the book, from 1 to 5.</summary>
    public static void PurchaseHotPhotoAf(int number) => Send(AnalyticsKeys.HotPhotoPurchases[number - 1]);

    public static void ShowGallery(ProfileData? profile, GalleryOpenSource source) =>
        Send(AnalyticsKeys.ShowGallery, profile?.BundleId, source.ToString(), profile?.Gender);

    /// <summary>
    /// Gives the member name of ChapterType, so true is reported as "Date" and false as "Chat".
    /// </summary>
    private static string ChapterTypeName(bool isDate) => (isDate ? ChapterType.Date : ChapterType.Chat).ToString();

    /// <summary>
    /// Shared by both photo purchase events, so that their prices have the same text form.
    /// </summary>
    private static string PriceText(CurrencyPrice price) => price.Price.ToString();
}
