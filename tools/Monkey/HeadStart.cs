using Kestrune.Data;
using Kestrune.Data.Settings;
using Kestrune.Signals;

namespace Kestrune.Monkey;

/// <summary>Gives a new player what a week of play would have brought, so that a short run gets to dates, the bar, gift galleries and holidays.</summary>
internal sealed class HeadStart(GameDriver game, Random random)
{
    private const int Level = 5;
    private const int OtherFriends = 2;

    private readonly ProgressManager _progress = game.Get<ProgressManager>();
    private readonly GameDataManager _data = game.Get<GameDataManager>();

    /// <summary>Due again after the player has deleted their data or moved to an empty device.</summary>
    public static bool IsDue(ProgressManager progress) => progress is { FirstTutorialFinished: true, PlayerLevel: < Level };

    public void Give()
    {
        var friends = ChooseFriends();
        friends.ForEach(friend => _progress.AddMatchProfile(friend));

        // A match loads its book in the next frames.
        game.Advance(0.25);
        foreach (var friend in friends)
        {
            var record = _progress.LoadOrCreateBookProgress(friend);
            SkipToLastChapter(record);
            OpenGiftPhotos(record);
            Grant(Currency.Tickets, 60, friend.BundleId);
        }

        Grant(Currency.Coins, 3000);
        Grant(Currency.Gifts, 600);
        Grant(Currency.Energy, 10);
        foreach (var kind in Enum.GetValues<PhotoGiftsType>().Where(static kind => kind != PhotoGiftsType.All))
            Grant(Currency.PhotoGifts, 40, $"{kind}");

        // Only players who have sent a smile can join a holiday event.
        game.Get<SignalBus>().Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_smiles, TrophyValue = 1 });
        if (random.Next(2) == 0)
            _progress.OpenTotem();
        while (_progress.PlayerLevel < Level)
            _progress.AddExperience(_progress.PlayerNextLevelProgressExp, ExperienceSource.Wheel, delayed: false);
        OpenSeventhDay();
    }

    /// <summary>Only the last day of the first special week is left to collect, and it is due.</summary>
    private void OpenSeventhDay()
    {
        if (_progress.DailyCurrentDay >= DailyRewardsWeekData.Days || game.Get<DailySpecials>().PrepareWeek() is null)
            return;

        _progress.PlayerProgressData.DailyCurrentDay = DailyRewardsWeekData.Days - 1;
        _progress.SaveDailyDate(DateTime.MinValue);
    }

    /// <summary>A pair for the juice bar and some others from the deck.</summary>
    private List<ProfileData> ChooseFriends()
    {
        var pairs = game.Get<MultipleDatesAsset>().DatesData.DatesData;
        var deck = _progress.PlayerProgressData.PendingProfiles.Select(_data.GetProfileData).OfType<ProfileData>().ToList();
        var pair = pairs.Select(pair => pair.PersonsBundleId.Select(id => _data.GetProfileDataWithBundleId(id)!).ToList())
            .OrderByDescending(pair => deck.Exists(card => card.Gender == pair[0].Gender))
            .First();
        return [.. pair.Union(deck.Take(OtherFriends)).Where(friend => !_progress.IsMatched(friend))];
    }

    /// <summary>
    /// Skips to the start of the last chat chapter, or to a few lines before its end. The chapter counts as read, which unlocks everything in the
    /// book.
    /// </summary>
    private void SkipToLastChapter(BookProgressData record)
    {
        if (record is not { Book: { } book, LastMessageIndex: null })
            return;

        var chapter = book.Chapters.FindLastIndex(static chapter => !chapter.IsDateChapter);
        var actions = book.Chapters[chapter].ActionsList;
        record.LastMessageIndex = [.. actions[random.Next(2) == 0 ? 0 : ^3].Index];
        record.LastMessageId = book.GetIdWithIndex(record.LastMessageIndex);
        (record.CurrentChapterIndex, record.UnlockedChapterIndex, record.NeedSave) = (chapter, chapter + 1, true);
    }

    /// <summary>Unlocks all gift photos, which earns the gallery's bonus, or all but one.</summary>
    private void OpenGiftPhotos(BookProgressData record)
    {
        record.CheckGiftsPhoto();
        foreach (var photo in record.GetGiftsPhotos.Skip(random.Next(3) / 2).Concat(record.GetGiftsEventPhotos.Skip(random.Next(3) / 2)))
            (photo.IsPurchased, photo.IsBlurred) = (true, false);
    }

    private void Grant(Currency currency, int amount, string item = "") => _progress.AddCurrency(currency, amount, ResourceTargetPlacement.iap, item);
}
