using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Manager;

/// <summary>
/// Turns a player's save into the cloud's JSON and back: compact, enums by name, times in UTC,
/// photo classes chosen by their members. This takes many milliseconds, so do it on the <see cref="CloudWorker"/>.
/// </summary>
public sealed class CloudDocument
{
    private readonly JsonSerializerOptions _options;

    public CloudDocument(IClock clock)
    {
        _options = new()
        {
            IncludeFields = true,
            PropertyNameCaseInsensitive = true,
            Converters =
            {
                new JsonStringEnumConverter(), new UtcTimeConverter(() => clock.Zone), new SavedNumberConverter<float>(), new SavedNumberConverter<double>(),
            },
            TypeInfoResolver = new NullToEmptyListResolver { Modifiers = { DescribeActions } },
        };

        // The converter gets options without itself, to avoid infinite recursion.
        _options = new(_options) { Converters = { new PhotoConverter(_options) } };
    }

    public string Write(SaveDataServer save) => JsonSerializer.Serialize(save, _options);

    /// <summary>Returns null for an empty text or a JSON null. Throws if the text is not a save.</summary>
    public SaveDataServer? Read(string? json)
    {
        if (string.IsNullOrWhiteSpace(json) || JsonSerializer.Deserialize<SaveDataServer>(json, _options) is not { } save)
            return null;

        if (save.m_booksProgressDictionary is { } books)
            save.m_booksProgressDictionary = books.Where(IsBook).ToDictionary();
        return save;
    }

    /// <summary>Compares the player's and the books' records, but not what also changes while nothing is played, such as preferences and statistics.</summary>
    public bool HaveSameProgress(string json, string otherJson)
    {
        try
        {
            return RecordsOf(json).SetEquals(RecordsOf(otherJson));
        }
        catch (JsonException)
        {
            // An unreadable save is not the same as any other.
            return false;
        }
    }

    private HashSet<string> RecordsOf(string json)
    {
        var save = Read(json);
        var player = save?.m_playerProgressData ?? new();

        // These two name the cloud save that the progress continues, and are no part of it.
        (player.AgreedCloudSave, player.SentCloudSave) = (null, null);
        ResetAutomaticChanges(player);
        ResetVisits(player);
        var books = (save?.m_booksProgressDictionary ?? []).Values;
        foreach (var book in books)
            ResetVisits(book);
        return [.. books.Prepend<object>(player).Select(static record => Convert.ToBase64String(SaveFormat.Write(record)))];
    }

    /// <summary>Clears the fields that change whenever the game is opened, without the player's doing.</summary>
    private static void ResetAutomaticChanges(PlayerProgressData player)
    {
        // A new day: see ProgressManager.ResetDailyConditions.
        player.ResetActivitiesDateTime = default;
        (player.HasDailyCoinsCollectedToday, player.HasDailyGiftsCollectedToday) = (false, false);
        (player.ShopDailyAdsCoinsUsed, player.ShopDailyAdsGiftsUsed) = (0, 0);
        (player.WheelFreeEnergyIndex, player.WheelFreeEnergyLoopCount) = (1, 0);
        player.TrophiesProgressList.RemoveAll(static trophy => trophy.Id == nameof(Trophy.trophy_daily));
        (player.DailySpecialCampaign, player.DailySpecialStartDay) = (null, 0);

        // A holiday, which the player joins when it is announced.
        (player.IsShowStartEvent, player.IsExchangeEventPoints, player.EventStartDateTime) = (false, false, default);

        // The deck that was dealt, and the wheel's refilled energy.
        (player.VisitedProfiles, player.PendingProfiles) = ([], []);
        (player.DeckRefreshCount, player.LastProfileRefreshDateTime, player.ProfileCardsNextRequestDateTime) = (0, default, default);
        (player.TutorialMatchedProfiles, player.CurrentProfilePackType) = ([], default);
        (player.ProfileSingleOfferPurchased, player.ProfilePackOfferPurchased) = (false, false);
        (player.CurrentEnergyCount, player.WheelEnergyTimerStartDateTime) = (0, default);
    }

    /// <summary>Clears what changes when a page or a waiting chat is opened, although nothing is played there.</summary>
    private static void ResetVisits(PlayerProgressData player)
    {
        // The profile adds the delayed experience, which may raise the level.
        player.TotalExperience += player.DelayedExperience;
        (player.DelayedExperience, player.CurrentExperience, player.PlayerLevel) = (0, 0, 1);

        // The wheel, the juice bar, the present counts and the review prompt after a photo.
        player.LoveGamePersonActive = null;
        player.TripleDateSaves.RemoveAll(static save => !save.DatesData.Exists(static date => date.IsFinished));
        player.PhotoGifts.RemoveAll(static gifts => gifts.Count == 0);
        player.RateUsShowDate = default;

        // A chat moves to the top of the list.
        player.MatchedProfiles.Sort(StringComparer.Ordinal);
        (player.LastOpenedProfile, player.SkipChapterMessageNumber) = (null, 0);
    }

    private static void ResetVisits(BookProgressData book)
    {
        (book.LastChosenPhotoId, book.KnownStoryEnd) = (null, 0);

        // Set by the gallery for its own display.
        foreach (var photo in book.UnlockedPhotos.Values)
            (photo.IsSelected, photo.IsUnlocked, photo.ExperienceSource, photo.Experience) = (false, false, default, 0);
    }

    /// <summary>Book ids become file names, so an id from the cloud must not be able to name another file.</summary>
    private static bool IsBook(KeyValuePair<string, BookProgressData> book)
    {
        if (book.Value?.BookId == book.Key && SaveName.IsFor(book.Key, typeof(BookProgressData)))
            return true;

        Log.Warning("The cloud's save holds a book under a name that no book can have; it is left out");
        return false;
    }

    private static void DescribeActions(JsonTypeInfo type)
    {
        if (!type.Type.IsAssignableTo(typeof(ChatAction)))
            return;

        // The concrete class follows from the field, for photos from the content.
        type.PolymorphismOptions = null;
        foreach (var name in new[] { nameof(ChatAction.ChapterIndex), nameof(ChatAction.ChatActionUid) })
        {
            if (type.Properties.FirstOrDefault(property => property.Name == name) is { } property)
                type.Properties.Remove(property);
        }
    }
}
