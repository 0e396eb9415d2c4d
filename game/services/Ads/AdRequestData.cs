namespace Kestrune.Data;

/// <summary>What is reported about an advert that somebody asked for.</summary>
public sealed record AdRequestData
{
    public AdvType Advtype { get; init; }

    public AdPlacement Placement { get; init; }

    public IReadOnlyDictionary<string, object> Parameters { get; init; } = new Dictionary<string, object>();
}
