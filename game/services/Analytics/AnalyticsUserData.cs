/*
 * Builds two lists of texts from the player's progress as it stands at the moment of the call.
 * Each group of figures becomes a JsonObject, which Write turns into one compact text, while ids
 * and the language stay plain text. A missing id gives a null entry instead of a shorter list, so
 * each value keeps its position.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kestrune.Manager;

/// <summary>How the player stands, in a few short texts of JSON: every report to the back end begins with them.</summary>
public sealed class AnalyticsUserData(ProgressManager progressManager, QuendraUsers users, QuendraAppsFlyer attribution)
{
    /// <summary>
    /// This encoder leaves accented letters and signs such as &amp; unescaped. The text suits a
    /// JSON payload, but not direct insertion into HTML.
    /// </summary>
    private static readonly JsonSerializerOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// The order here is the order of the keys in the written text.
    /// </summary>
    private static readonly (string Key, PhotoGiftsType Kind)[] GiftKeys =
    [
        ("flo", PhotoGiftsType.GiftFlow),
        ("can", PhotoGiftsType.GiftSweets),
        ("lin", PhotoGiftsType.GiftLing),
        ("jew", PhotoGiftsType.GiftNecklace),
        ("car", PhotoGiftsType.GiftCar),
    ];

    private PlayerProgressData Player => progressManager.PlayerProgressData;

    /// <summary>Level, balances, league and wishes.</summary>
    public IReadOnlyList<string?> CollectUserData1() =>
        [Write(PlayerLevelData()), Write(PlayerCurrencyData()), Write(LeagueData()), Write(InterestData())];

    /// <summary>Gifts, games, language and the ids under which others know the player. Who has none sends none.</summary>
    public IReadOnlyList<string?> CollectUserData2() =>
    [
        Write(PhotoGiftsResData()),
        Write(SpintResData()),
        UnlessEmpty(Player.LanguageCode),
        UnlessEmpty(users.UserId),
        UnlessEmpty(Player.AccountUserId),
        UnlessEmpty(Player.AccountUserId),
        UnlessEmpty(Player.UserUid),
        attribution.GetAppsFlyerId(),
    ];

    private JsonObject PlayerLevelData() => new() { ["lvl"] = Player.PlayerLevel, ["totalexp"] = Player.TotalExperience };

    private JsonObject PlayerCurrencyData() => new() { ["coin"] = Player.Coins, ["gift"] = Player.Gifts };

    private JsonObject LeagueData() => new() { ["legue"] = (int)Player.CurrentLeague, ["tourm"] = Player.CountLeagueBegun };

    /// <summary>
    /// CompleteGenderCodes has to run before the two genders are read. Interests that are null are
    /// written as null, an empty list as [].
    /// </summary>
    private JsonObject InterestData()
    {
        progressManager.CompleteGenderCodes();
        return new()
        {
            ["gdr"] = Player.GenderString,
            ["match_gdr"] = Player.MatchGenderString,
            ["int"] = Player.Interests is { } interests ? new JsonArray([.. interests.Select(static interest => (JsonNode)interest)]) : null,
        };
    }

    /// <summary>
    /// Writes all five keys each time. A gift the player does not hold gets null, not 0: two
    /// flowers alone give "flo":2 and null for the other four.
    /// </summary>
    private JsonObject PhotoGiftsResData() =>
        new(GiftKeys.Select(gift => KeyValuePair.Create<string, JsonNode?>(gift.Key, Player.PhotoGifts.Find(held => held.TypeGifts == gift.Kind)?.Count)));

    private JsonObject SpintResData() => new()
    {
        ["energy"] = Player.CurrentEnergyCount,
        ["mglifes"] = Player.LivesLoveGame,
        ["frag"] = Player.WheelRewardsProgress,
    };

    private static string Write(JsonObject values) => values.ToJsonString(Compact);

    /// <summary>
    /// Turns an empty text into null, but lets one made of spaces through.
    /// </summary>
    private static string? UnlessEmpty(string? text) => string.IsNullOrEmpty(text) ? null : text;
}
