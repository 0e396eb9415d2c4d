using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>The three-person dates of the juice bar.</summary>
public sealed class MultipleDatesAsset
{
    public MultipleDatesCollection DatesData { get; set; } = new();

    /// <summary>The sheet the offers were imported from.</summary>
    [JsonPropertyName("tableId")]
    public string TableId { get; set; } = "";
}

public sealed class MultipleDatesCollection
{
    /// <summary>The first is the pair of women, the second the pair of men.</summary>
    public List<MultipleDatesData> DatesData { get; set; } = [];
}

/// <summary>One book of dates with two characters.</summary>
public sealed class MultipleDatesData
{
    public string BookId { get; set; } = "";

    public string Gender { get; set; } = "";

    public bool IsLgbt { get; set; }

    public int PersonsCount { get; set; }

    /// <summary>The first sits on the left, the second on the right.</summary>
    public List<string> PersonsBundleId { get; set; } = [];

    /// <summary>For each date, the level both characters need.</summary>
    public List<int> LevelReq { get; set; } = [];
}
