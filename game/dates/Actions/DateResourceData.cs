namespace Kestrune.Data;

/// <summary>The atlases that a character of a date needs.</summary>
public sealed class DateResourceData
{
    public string DateId { get; set; } = "";

    public string ResourceId { get; set; } = "";

    public List<string> ResourceNames { get; set; } = [];
}
