using System.Collections;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Manager;

/// <summary>
/// What the player has done, as far as two saves are compared. Everything in the player's and the books' records counts, except for what this class
/// leaves out: what the game notes by itself when it is opened, updated or only looked at. If such a field is forgotten here, players who have two
/// devices are asked without need which save to keep.
/// </summary>
public static class PlayedProgress
{
    /// <summary>The length of a digest in hexadecimal digits.</summary>
    public const int Length = 10;

    /// <summary>Without the player's preferences, which each device may set differently.</summary>
    private static readonly JsonSerializerOptions Options = SaveFormat.OptionsWith(LeaveOutUnplayed);

    /// <param name="save">Its records are changed.</param>
    public static string Digest(SaveDataServer save)
    {
        var player = save.m_playerProgressData ?? new();
        LeaveOutAccount(player);
        LeaveOutOpening(player);
        LeaveOutVisits(player);

        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        digest.AppendData(JsonSerializer.SerializeToUtf8Bytes(player, Options));
        foreach (var (_, book) in (save.m_booksProgressDictionary ?? []).OrderBy(static book => book.Key, StringComparer.Ordinal))
        {
            LeaveOutVisits(book);
            LeaveOutBook(book);

            // A story takes the game's language when it is opened for the first time.
            if (book.SelectedLanguage == player.LanguageCode)
                book.SelectedLanguage = null;
            var played = JsonSerializer.SerializeToUtf8Bytes(book, Options);

            // A record is also made for a character who was only looked up.
            if (played.Length > JsonSerializer.SerializeToUtf8Bytes(new BookProgressData { BookId = book.BookId, SkipPurchasedCount = 0 }, Options).Length)
                digest.AppendData(played);
        }

        return Convert.ToHexStringLower(digest.GetHashAndReset())[..Length];
    }

    private static void LeaveOutAccount(PlayerProgressData player)
    {
        (player.AccountName, player.AccountEmail, player.AccountUserId) = ("", "", "");
        (player.UserId, player.UserUid) = (null, null);
        player.CloudHistory = new();
    }

    /// <summary>What changes by itself when the game is opened or minimised.</summary>
    private static void LeaveOutOpening(PlayerProgressData player)
    {
        // A new day: see ProgressManager.ResetDailyConditions.
        (player.HasDailyCoinsCollectedToday, player.HasDailyGiftsCollectedToday) = (false, false);
        (player.ShopDailyAdsCoinsUsed, player.ShopDailyAdsGiftsUsed) = (0, 0);
        (player.WheelFreeEnergyIndex, player.WheelFreeEnergyLoopCount) = (0, 0);
        player.TrophiesProgressList.RemoveAll(static trophy => trophy.Id == nameof(Trophy.trophy_daily));
        (player.DailySpecialCampaign, player.DailySpecialStartDay) = (null, 0);

        // A holiday, which the player joins when it is announced.
        (player.IsShowStartEvent, player.IsExchangeEventPoints) = (false, false);

        // The deck that was dealt.
        (player.VisitedProfiles, player.PendingProfiles, player.TutorialMatchedProfiles) = ([], [], []);
        player.DeckRefreshCount = 0;
        (player.CurrentProfilePackType, player.ProfileSingleOfferPurchased, player.ProfilePackOfferPurchased) = (default, false, false);

        // The wheel's energy comes back by itself. What else fills it is counted elsewhere: videos, spins and rewards.
        player.CurrentEnergyCount = 0;

        // The league's status follows the clock and the network, and a bot overtakes the player some time after a success.
        player.StatusLeague = default;
        (player.CountOvertake, player.DelayOvertakeNoCompleted) = (0, 0);

        player.LivesLoveGame += player.PausedLivesLoveGame;
        player.PausedLivesLoveGame = 0;
        player.CorrectedWaits = [];
    }

    /// <summary>What changes when a page or a waiting chat is opened.</summary>
    private static void LeaveOutVisits(PlayerProgressData player)
    {
        // The profile adds the delayed experience, which may raise the level.
        player.TotalExperience += player.DelayedExperience;
        (player.DelayedExperience, player.CurrentExperience, player.PlayerLevel) = (0, 0, 0);

        // The wheel with its love game, the juice bar, the counts of presents and the first price that was too high.
        player.LoveGamePersonActive = null;
        (player.CountShowOfferLovegame, player.IsShowFinishLoveGane) = (0, false);
        player.TripleDateSaves.RemoveAll(static save => !save.DatesData.Exists(static date => date.IsFinished));
        player.PhotoGifts.RemoveAll(static gifts => gifts.Count == 0);
        player.Tickets.RemoveAll(static tickets => tickets.Count == 0);
        player.NoAdsGracePeriodActive = false;

        // The trophies that the game has, and which of their stages were announced.
        foreach (var trophy in player.TrophiesProgressList)
            trophy.RewardsUnlockedStage = 0;
        player.TrophiesProgressList.RemoveAll(static trophy => trophy is { CurrentProgress: 0, RewardsCollected: 0 });

        // A chat moves to the top of the list.
        player.MatchedProfiles.Sort(StringComparer.Ordinal);
        (player.LastOpenedProfile, player.SkipChapterMessageNumber) = (null, 0);
    }

    private static void LeaveOutVisits(BookProgressData book)
    {
        (book.LastChosenPhotoId, book.KnownStoryEnd, book.NeedSave) = (null, 0, false);
        (book.IsOpenGiftsGallery, book.IsOpenGiftsEventGallery) = (false, false);
        book.CorrectedWaits = [];

        // An opened chat goes on by itself until the player has to answer. Answers, finished chapters and rewards are counted elsewhere.
        (book.CurrentChapterIndex, book.LastMessageId, book.SympathyProgress) = (0, null, 0);

        // Reset when a wait has run out. A skip has its price, and a count that stays.
        book.SkipPurchasedCount = 0;
        (book.NextChapterUnlockDateTimeBinary, book.FreeNextChapterUnlockDateTimeBinary) = (0, 0);
    }

    /// <summary>What the record has copied from its book, which changes with every version of the game.</summary>
    private static void LeaveOutBook(BookProgressData book)
    {
        book.LastMessageIndex = null;
        (book.CurrentChatMessageText, book.NextChatMessageText) = ([], []);
        (book.CurrentDateSave.DateBackgroundAction, book.CurrentDateSave.DateCharacterAction) = (null, null);
        (book.CurrentDateARSave.DateBackgroundAction, book.CurrentDateARSave.DateCharacterAction) = (null, null);
        book.CurrentDateARSave.DateBackgroundSexAction = null;
        foreach (var answer in book.SelectedVariants)
            answer.MessageIndex = [];

        book.PurchasedPhotos = KeepBought(book.PurchasedPhotos);
        book.UnlockedPhotos = KeepBought(book.UnlockedPhotos);
        book.GiftsPhotos = KeepBought(book.GiftsPhotos);
        book.GiftsEventPhotos = KeepBought(book.GiftsEventPhotos);
    }

    /// <summary>The others were sent by the story, without a choice of the player's.</summary>
    private static Dictionary<string, TPhoto> KeepBought<TPhoto>(Dictionary<string, TPhoto> photos) where TPhoto : Photo, new() =>
        photos.Where(static photo => photo.Value.IsPurchased).OrderBy(static photo => photo.Key, StringComparer.Ordinal)
            .ToDictionary(static photo => photo.Key, static photo => new TPhoto { IsPurchased = true, IsBlurred = photo.Value.IsBlurred });

    /// <summary>
    /// Leaves out empty values, so that a field of a later version changes nothing until it is used, and times: they differ with the device's time zone,
    /// and whatever is played changes something else too.
    /// </summary>
    private static void LeaveOutUnplayed(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;

        var members = type.Properties.Where(static member => !member.IsExtensionData && !IsTime(member.PropertyType))
            .OrderBy(static member => member.Name, StringComparer.Ordinal).ToList();
        type.Properties.Clear();
        foreach (var member in members)
        {
            member.ShouldSerialize = static (_, value) => !IsEmpty(value);
            type.Properties.Add(member);
        }
    }

    private static bool IsTime(Type type) => (Nullable.GetUnderlyingType(type) ?? type) == typeof(DateTime);

    private static bool IsEmpty(object? value) =>
        value is null or "" or ICollection { Count: 0 } || (value.GetType() is { IsValueType: true } type && value.Equals(Activator.CreateInstance(type)));
}
