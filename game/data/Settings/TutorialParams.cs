using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>The first session.</summary>
public sealed class TutorialParams
{
    /// <summary>The text key of the default name, used when the player confirms an empty one.</summary>
    public string TutorialDefaultUserName { get; set; } = "";

    /// <summary>The first match of a male player, by profile name.</summary>
    public string TutorialMaleMatchId { get; set; } = "";

    public string TutorialFemaleMatchId { get; set; } = "";

    public List<CurrencyPrice> NewPlayerRewards { get; set; } = [];

    /// <summary>The interests on offer: a JSON list of their ids, in the order shown.</summary>
    [JsonConverter(typeof(JsonTextConverter))]
    public string InterestsListJson { get; set; } = "[]";
}
