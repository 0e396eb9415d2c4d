namespace Kestrune.Data;

/// <summary>Maps a placeholder picture id of a date with two partners to each partner's picture id.</summary>
/// <param name="resourceNames">The picture ids by person number, separated by ";".</param>
public sealed class DateResourceData(string dateId, string resourceId, string resourceNames)
{
    public string DateId { get; set; } = dateId;

    public string ResourceId { get; set; } = resourceId;

    public List<string> ResourceNames { get; set; } = [.. resourceNames.Split(';')];
}
