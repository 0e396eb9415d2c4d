namespace Kestrune.Manager;

/// <summary>
/// What the player has done, as far as two saves are compared. Preferences and statistics are left out, and so are the fields that also change when the
/// player only opens the game and looks around. Any other difference makes the game ask which save to keep.
/// </summary>
public static class PlayedProgress
{
    /// <summary>The player's and the books' records. Those in <paramref name="save"/> are changed.</summary>
    /// <param name="wheelEnergyMax">Up to here the wheel's energy comes back by itself. What is above was earned.</param>
    public static HashSet<string> Of(SaveDataServer? save, int wheelEnergyMax)
    {
        var player = save?.m_playerProgressData ?? new();
        var books = (save?.m_booksProgressDictionary ?? []).Values;

        // These two name the cloud save that the progress continues, and are no part of it.
        (player.AgreedCloudSave, player.SentCloudSave) = (null, null);
        ResetOpening(player, wheelEnergyMax);
        ResetVisits(player);
        foreach (var book in books)
            ResetVisits(book);
        return [.. books.Prepend<object>(player).Select(static record => Convert.ToBase64String(SaveFormat.Write(record)))];
    }

    /// <summary>Resets what changes by itself when the game is opened.</summary>
    private static void ResetOpening(PlayerProgressData player, int wheelEnergyMax)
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
        (player.VisitedProfiles, player.PendingProfiles, player.TutorialMatchedProfiles) = ([], [], []);
        (player.DeckRefreshCount, player.LastProfileRefreshDateTime, player.ProfileCardsNextRequestDateTime) = (0, default, default);
        (player.CurrentProfilePackType, player.ProfileSingleOfferPurchased, player.ProfilePackOfferPurchased) = (default, false, false);
        (player.CurrentEnergyCount, player.WheelEnergyTimerStartDateTime) = (Math.Max(player.CurrentEnergyCount, wheelEnergyMax), default);
    }

    /// <summary>Resets what changes when a page or a waiting chat is opened.</summary>
    private static void ResetVisits(PlayerProgressData player)
    {
        // The profile adds the delayed experience, which may raise the level.
        player.TotalExperience += player.DelayedExperience;
        (player.DelayedExperience, player.CurrentExperience, player.PlayerLevel) = (0, 0, 1);

        // The wheel, the juice bar, the counts of presents and the review prompt after a photo.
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
}
