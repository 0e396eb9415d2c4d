using System.Text.Json.Nodes;

namespace Kestrune.Manager;

/// <summary>Back-end events. Each carries a random event id and a snapshot of the player's state.</summary>
public sealed partial class AnalyticsManager
{
    private const int FirstEventId = 100_000_000;
    private const int LastEventId = 999_999_999;
    private const int DaysInCycle = 7;

    private Random? _eventNumbers;

    // A separate generator, so that analytics do not change the game's random sequence.
    private Random EventNumbers => _eventNumbers ??= new(unchecked((int)_clock.Now.Ticks));

    public static int RandomEventId() => Instance.EventNumbers.Next(FirstEventId, LastEventId);

    public static void BqCustomEvent(BqCustomEvents kind, IReadOnlyList<object?> parameters) =>
        Instance.SendToBackEnd(AnalyticsKeys.Custom, kind.ToString(), parameters.Select(static (value, i) => KeyValuePair.Create($"p{i + 1}", value)));

    /// <summary>Sends random values, to test how the back end handles JSON in a parameter.</summary>
    public static void TestFb()
    {
        var numbers = Instance.EventNumbers;
        var player = new JsonObject { ["level"] = $"{numbers.Next(1, 100)}", ["exp"] = $"{numbers.Next(1, 100)}", ["coin"] = $"{numbers.Next(10_000)}" };
        Send(AnalyticsKeys.JsonTest, player.ToJsonString());
    }

    /// <summary>Sends both snapshots of the player's state.</summary>
    public void AuthFb()
    {
        if (!IsSending)
            return;

        var parameters = BackEndHeader();
        parameters.AddRange(_progressManager.CollectUserData2(_attribution.GetAppsFlyerId()));
        SendAfter(AnalyticsKeys.Authentication, parameters);
    }

    public void ResourceMovementFb(ResourceMovementData movement) =>
        SendToBackEnd(
            AnalyticsKeys.ResourceMovement,
            movement.ResourceId, movement.Placement.ToString(), movement.Value, movement.MovementActionType.ToString(), movement.TotalValue,
            movement.Parameters);

    /// <param name="revenue">In dollars.</param>
    public void AdvertisingFb(AdRequestData advert, float revenue) =>
        SendToBackEnd(AnalyticsKeys.Advertising, advert.Parameters, advert.Advtype.ToString(), advert.Placement.ToString(), revenue);

    /// <summary>The chat was opened or left, or a choice was made in it.</summary>
    /// <param name="uid">The action's unique id.</param>
    public void ChatFb(ChatEventType type, ProfileData profile, int chapterIndex, string uid) =>
        SendToBackEnd(AnalyticsKeys.Chat, type.ToString(), profile.BundleId, profile.Gender, IsVip(profile), chapterIndex, uid);

    /// <summary>Every line of a story's first chapter.</summary>
    public void ChatFirstChapterFb(ProfileData profile, string uid) =>
        SendToBackEnd(
            AnalyticsKeys.FirstChapter, nameof(ChatEventType.message), profile.BundleId, profile.Gender, IsVip(profile), 0, uid);

    /// <param name="day">The day's number; it is reported modulo 7.</param>
    /// <param name="special">The character given as the day's reward, if any.</param>
    public void DailyFb(int day, ProfileData? special) =>
        SendToBackEnd(
            AnalyticsKeys.DailyReward,
            day % DaysInCycle, UnlessEmpty(special?.BundleId), UnlessEmpty(special?.Gender), special is null ? null : IsVip(special));

    public void DeleteChatFb(ProfileData profile, int chapterIndex) =>
        SendToBackEnd(AnalyticsKeys.DeletePerson, profile.BundleId, profile.Gender, IsVip(profile), chapterIndex);

    public void LevelUpFb(int level) => SendToBackEnd(AnalyticsKeys.LevelUpOfBackEnd, level);

    private void SendToBackEnd(AnalyticsEvent kind, params object?[] values)
    {
        // Skip serialising the snapshot if the event would be dropped.
        if (IsSending)
            SendAfter(kind, BackEndHeader(), values);
    }

    private OrderedDictionary<string, object?> BackEndHeader()
    {
        var header = new OrderedDictionary<string, object?> { [AnalyticsParameters.EventId] = RandomEventId() };
        header.AddRange(_progressManager.CollectUserData1());
        return header;
    }

    private static int IsVip(ProfileData profile) => profile.IsPaid ? 1 : 0;

    private static string? UnlessEmpty(string? text) => string.IsNullOrWhiteSpace(text) ? null : text;
}
