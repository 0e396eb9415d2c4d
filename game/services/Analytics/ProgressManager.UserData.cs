/*
 * Builds two ordered sets of key and value pairs that describe the player's state at the moment of
 * the call. The two Collect methods read PlayerProgressData through small builders, each returning
 * a JsonObject, and ToCompactJson turns each of those into text. An event value is therefore a
 * string containing JSON, not a nested object. Plain ids skip the JSON step and pass through
 * UnlessEmpty.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kestrune.Manager;

/// <summary>The snapshots of the player's state that back-end analytics events carry. Most values are compact JSON texts.</summary>
public sealed partial class ProgressManager
{
    private static readonly JsonSerializerOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// The order here is the order of the keys in the JSON text.
    /// </summary>
    private static readonly (string Key, PhotoGiftsType Kind)[] GiftKeys =
    [
        ("flo", PhotoGiftsType.GiftFlow),
        ("can", PhotoGiftsType.GiftSweets),
        ("lin", PhotoGiftsType.GiftLing),
        ("jew", PhotoGiftsType.GiftNecklace),
        ("car", PhotoGiftsType.GiftCar),
    ];

    public OrderedDictionary<string, object?> CollectUserData1() => new()
    {
        ["progress"] = ToCompactJson(PlayerLevelData()),
        ["prim_res_balance"] = ToCompactJson(PlayerCurrencyData()),
        ["social_progress"] = ToCompactJson(LeagueData()),
        ["interests"] = ToCompactJson(InterestData()),
    };

    /// <summary>Ids that are not set are null, so that the event omits them.</summary>
    public OrderedDictionary<string, object?> CollectUserData2(string attributionId) => new()
    {
        ["second_res_balance"] = ToCompactJson(PhotoGiftsResData()),
        ["spin_res_balance"] = ToCompactJson(SpintResData()),
        ["current_lang"] = UnlessEmpty(PlayerProgressData.LanguageCode),
        ["quendraid"] = UnlessEmpty(PlayerProgressData.UserId),
        ["googleid"] = UnlessEmpty(PlayerProgressData.AccountUserId),
        ["appleid"] = UnlessEmpty(PlayerProgressData.AccountUserId),
        ["supportid"] = UnlessEmpty(PlayerProgressData.UserUid),
        ["afid"] = attributionId,
    };

    private JsonObject PlayerLevelData() => new() { ["lvl"] = PlayerProgressData.PlayerLevel, ["totalexp"] = PlayerProgressData.TotalExperience };

    private JsonObject PlayerCurrencyData() => new() { ["coin"] = PlayerProgressData.Coins, ["gift"] = PlayerProgressData.Gifts };

    /// <summary>
    /// The league is sent as its enum number, so renumbering that enum would change the meaning of
    /// reported values.
    /// </summary>
    private JsonObject LeagueData() => new() { ["legue"] = (int)PlayerProgressData.CurrentLeague, ["tourm"] = PlayerProgressData.CountLeagueBegun };

    private JsonObject InterestData()
    {
        // Has to come before the reads below, or anything it changes in the gender strings would
        // miss this snapshot.
        CompleteGenderCodes();
        // A missing list of interests gives "int":null, while an empty one gives "int":[].
        return new()
        {
            ["gdr"] = PlayerProgressData.GenderString,
            ["match_gdr"] = PlayerProgressData.MatchGenderString,
            ["int"] = PlayerProgressData.Interests is { } interests ? new JsonArray([.. interests.Select(static interest => (JsonNode)interest)]) : null,
        };
    }

    /// <summary>
    /// A kind without an entry becomes null, not 0: a player with only two GiftFlow gifts gets
    /// "flo":2,"can":null and so on.
    /// </summary>
    private JsonObject PhotoGiftsResData() =>
        new(GiftKeys.Select(gift => KeyValuePair.Create<string, JsonNode?>(gift.Key, PlayerProgressData.PhotoGifts.Find(held => held.TypeGifts == gift.Kind)?.Count)));

    private JsonObject SpintResData() => new()
    {
        ["energy"] = PlayerProgressData.CurrentEnergyCount,
        ["mglifes"] = PlayerProgressData.LivesLoveGame,
        ["frag"] = PlayerProgressData.WheelRewardsProgress,
    };

    private static string ToCompactJson(JsonObject values) => values.ToJsonString(Compact);

    private static string? UnlessEmpty(string? text) => string.IsNullOrEmpty(text) ? null : text;
}
