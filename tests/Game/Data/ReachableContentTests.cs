using System.Text.Json;
using Kestrune.Compiler;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests;

/// <summary>The shipped content must let every player meet every feature, whoever they ask for.</summary>
public sealed class ReachableContentTests
{
    // The answers to the question whom the player wants to meet.
    private const int Women = 0;
    private const int Men = 1;
    private const int Everybody = 2;

    /// <summary>The texts of each kind of reminder. The league's come only with its switch.</summary>
    private static readonly Dictionary<string, (int First, int Last)> Reminders = new()
    {
        ["come back"] = (1, 3), ["daily reward"] = (4, 5), ["next chapter"] = (6, 12), ["new cards"] = (13, 14), ["totem"] = (18, 20),
    };

    [Theory]
    [InlineData(Genders.Male, Genders.Female, Women)]
    [InlineData(Genders.Male, Genders.Male, Men)]
    [InlineData(Genders.Male, Genders.Female, Everybody)]
    [InlineData(Genders.Female, Genders.Female, Women)]
    [InlineData(Genders.Female, Genders.Male, Men)]
    [InlineData(Genders.Female, Genders.Female, Everybody)]
    public void Everybody_can_reach_each_gallery_bonus_date_special_week_and_reminder(Genders gender, Genders prefers, int answer)
    {
        using var game = MenuPlayer.Start(gender: gender, prefers: prefers, prefersOption: answer);
        var (data, progress) = (game.Get<GameDataManager>(), game.Get<ProgressManager>());
        var cast = StoryPool.Suiting(progress.PlayerProgressData, data.GetProfilesCardsList());

        // The gift galleries: some sell the room date, and the others are enough for each stage of the totem.
        Assert.Contains(cast, static profile => profile.IsGifts && !profile.IsTotemGallery);
        var upgrades = cast.Count(static profile => profile.IsGifts && profile.IsTotemGallery) + cast.Count(static profile => profile.IsGiftsEvent);
        Assert.InRange(upgrades, game.Get<TotemBalanceData>().CountUpdateStage - 1, int.MaxValue);

        // The chat's date button: one character can be asked during the wait for a chapter, and all at the latest after their last one. Another
        // isn't ready yet and comes unasked.
        var chapters = cast.FindAll(static profile => profile is { IsGifts: false, IsARDate: true })
            .ToDictionary(static profile => profile.BundleId, profile => game.Get<BookLibrary>().Load(profile.BundleId)!.Book.Chapters.Count);
        var opening = data.ProfilesBalanceData.DatesArUnlockChapter;
        Assert.Contains(chapters, story => opening > 0 && opening < story.Value);
        Assert.DoesNotContain(chapters, story => opening > story.Value);
        Assert.Contains(cast, static profile => profile is { IsGifts: false, IsARDate: false, VisitChapter: > 0 });

        Assert.Contains(Assert.IsType<ProfileData>(game.Get<DailySpecials>().PrepareWeek()), cast);
        Assert.Equal(Reminders.Keys, RemindersAfterFirstChapter(game, cast.First(static profile => profile.IsGifts)));
    }

    private static IEnumerable<string> RemindersAfterFirstChapter(GameDriver game, ProfileData character)
    {
        var progress = game.Get<ProgressManager>();
        var opened = progress.PrepareBookProgressForGame(character);
        game.WaitUntil(() => opened.IsCompleted);
        var (record, end) = (progress.GetCurrentBookProgress()!, progress.CurrentBook!.Chapters[0].ActionsList[^1]);
        (record.LastMessageId, record.LastMessageIndex) = (end.UID, end.Index);
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        game.Tap("Collect");
        game.WaitUntil(() => game.Names.Contains("Skip the wait"));
        Assert.False(record.KeepsEarlierOffers);

        progress.SaveDailyDate();
        progress.SetOutOfCardsState();
        progress.CollectTotemReward(Currency.Coins);
        game.Pause();
        game.Get<FileWriter>().Flush();
        var file = Path.Combine(game.Get<GameEnvironment>().DataFolder, QuendraNotificationCenter.FileName);
        var bodies = JsonSerializer.Deserialize<QuendraNotification[]>(File.ReadAllBytes(file))!.Select(static reminder => reminder.Body).ToList();
        return Reminders.Where(kind => Enumerable.Range(kind.Value.First, kind.Value.Last - kind.Value.First + 1).Any(IsPending)).Select(static kind => kind.Key);

        bool IsPending(int text) =>
            bodies.Contains(game.Get<Translations>().Get($"loc_notification_{text}").Replace("{0}", game.Get<Translations>().Get(character.ProfileName)));
    }
}
