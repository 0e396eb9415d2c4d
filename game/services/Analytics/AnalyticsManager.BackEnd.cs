using System.Text.Json.Nodes;

namespace Kestrune.Manager;

/// <summary>Reports for the back end: each has a number of its own and tells how the player stands.</summary>
public sealed partial class AnalyticsManager
{
    private const int FirstEventId = 100_000_000;
    private const int LastEventId = 999_999_999;
    private const int DaysInCycle = 7;

    private Random? _eventNumbers;

    // Of their own: a report must not change what the game draws next.
    private Random EventNumbers => _eventNumbers ??= new(unchecked((int)_clock.Now.Ticks));

    public static int RandomEventId() => Instance.EventNumbers.Next(FirstEventId, LastEventId);

    public static void BqCustomEvent(BqCustomEvents kind, IReadOnlyList<object?> parameters) =>
        Instance.SendToBackEnd(AnalyticsKeys.Custom, kind.ToString(), parameters.Select(static (value, i) => KeyValuePair.Create($"p{i + 1}", value)));

    /// <summary>Made-up values, to try out what the back end makes of JSON in a parameter.</summary>
    public static void TestFb()
    {
        var numbers = Instance.EventNumbers;
        var player = new JsonObject { ["level"] = $"{numbers.Next(1, 100)}", ["exp"] = $"{numbers.Next(1, 100)}", ["coin"] = $"{numbers.Next(10_000)}" };
        Send(AnalyticsKeys.JsonTest, player.ToJsonString());
    }

    /// <summary>Who the player is, with everything they own.</summary>
    public void AuthFb()
    {
        if (IsHeard)
            Send(AnalyticsKeys.Authentication, [RandomEventId(), .. _userData.CollectUserData1(), .. _userData.CollectUserData2()]);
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
    /// <param name="uid">Of the action.</param>
    public void ChatFb(ChatEventType type, ProfileData profile, int chapterIndex, string uid) =>
        SendToBackEnd(AnalyticsKeys.Chat, type.ToString(), profile.BundleId, profile.Gender, IsVip(profile), chapterIndex, uid);

    /// <summary>Every line of a story's first chapter.</summary>
    public void ChatFirstChapterFb(ProfileData profile, string uid) =>
        SendToBackEnd(
            AnalyticsKeys.FirstChapter, nameof(ChatEventType.message), profile.BundleId, profile.Gender, IsVip(profile), 0, uid);

    /// <param name="day">Its number; reported is its place in the week.</param>
    /// <param name="special">Who came as the day's reward.</param>
    public void DailyFb(int day, ProfileData? special) =>
        SendToBackEnd(
            AnalyticsKeys.DailyReward,
            day % DaysInCycle, UnlessEmpty(special?.BundleId), UnlessEmpty(special?.Gender), special is null ? null : IsVip(special));

    public void DeleteChatFb(ProfileData profile, int chapterIndex) =>
        SendToBackEnd(AnalyticsKeys.DeletePerson, profile.BundleId, profile.Gender, IsVip(profile), chapterIndex);

    public void LevelUpFb(int level) => SendToBackEnd(AnalyticsKeys.LevelUpOfBackEnd, level);

    private void SendToBackEnd(AnalyticsEvent kind, params ReadOnlySpan<object?> values)
    {
        // The player's state takes some writing: not for nobody.
        if (IsHeard)
            Send(kind, [RandomEventId(), .. _userData.CollectUserData1(), .. values]);
    }

    private static int IsVip(ProfileData profile) => profile.IsPaid ? 1 : 0;

    private static string? UnlessEmpty(string? text) => string.IsNullOrWhiteSpace(text) ? null : text;
}
