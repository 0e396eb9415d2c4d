/*
 * Lists the milestones for ad revenue, eCPM and number of impressions, and stores for each whether
 * it has been reported. AdRevenue goes through the list after each counted impression, compares
 * the total that fits the Type with Value, and sets Achived on those it reports. The flag is kept
 * in the preferences under a key made from NumberOfAchivement, not in the record.
 */
using System.Globalization;

namespace Kestrune.Data;

public enum ImpressionAchivementType
{
    TotalRevenue = 0,

    /// <summary>Revenue per thousand impressions.</summary>
    TotalEcpm = 1,
    TotalImpressions = 2,
}

/// <summary>A milestone of ad revenue or impressions, reported once per installation.</summary>
/// <param name="NumberOfAchivement">The number in its preference key.</param>
public sealed record ImpressionAchivement(ImpressionAchivementType Type, float Value, int NumberOfAchivement)
{
    /// <summary>
    /// The numbers must stay unique and keep their milestones, because a changed or reused number
    /// would pick up another milestone's flag. They need not follow the list: 20 impressions has
    /// number 24, between 18 and 19.
    /// </summary>
    public static readonly IReadOnlyList<ImpressionAchivement> Achivements =
    [
        new(ImpressionAchivementType.TotalRevenue, 0.5f, 8),
        new(ImpressionAchivementType.TotalRevenue, 1, 9),
        new(ImpressionAchivementType.TotalRevenue, 2, 10),
        new(ImpressionAchivementType.TotalRevenue, 4, 11),
        new(ImpressionAchivementType.TotalRevenue, 6, 12),
        new(ImpressionAchivementType.TotalRevenue, 7, 13),
        new(ImpressionAchivementType.TotalRevenue, 10, 14),
        new(ImpressionAchivementType.TotalRevenue, 15, 15),
        new(ImpressionAchivementType.TotalEcpm, 5, 0),
        new(ImpressionAchivementType.TotalEcpm, 15, 1),
        new(ImpressionAchivementType.TotalEcpm, 25, 2),
        new(ImpressionAchivementType.TotalEcpm, 35, 3),
        new(ImpressionAchivementType.TotalEcpm, 45, 4),
        new(ImpressionAchivementType.TotalEcpm, 65, 5),
        new(ImpressionAchivementType.TotalEcpm, 85, 6),
        new(ImpressionAchivementType.TotalEcpm, 100, 7),
        new(ImpressionAchivementType.TotalImpressions, 1, 16),
        new(ImpressionAchivementType.TotalImpressions, 5, 17),
        new(ImpressionAchivementType.TotalImpressions, 10, 18),
        new(ImpressionAchivementType.TotalImpressions, 20, 24),
        new(ImpressionAchivementType.TotalImpressions, 25, 19),
        new(ImpressionAchivementType.TotalImpressions, 45, 20),
        new(ImpressionAchivementType.TotalImpressions, 100, 21),
        new(ImpressionAchivementType.TotalImpressions, 200, 22),
        new(ImpressionAchivementType.TotalImpressions, 500, 23),
    ];

    /// <summary>The milestone has been reported.</summary>
    public bool Achived
    {
        get => PreferencesWrapper.GetInt(Key) != 0;
        set => PreferencesWrapper.SetInt(Key, value ? 1 : 0);
    }

    /// <summary>
    /// The invariant culture keeps event names the same on every device. A culture with a decimal
    /// comma would turn 0.5 into "0,5", which the Replace below would not match.
    /// </summary>
    public string ValueString => Value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Drops the decimal point for use in an event name: "0.5" becomes "05", and "10" stays as it
    /// is.
    /// </summary>
    public string ValueWithoutComma => ValueString.Replace(".", "");

    private string Key => $"impressionAchivement_{NumberOfAchivement}";
}
