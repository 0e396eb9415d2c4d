namespace Kestrune.Data;

/// <summary>An advert was seen.</summary>
/// <param name="Network">Whose advert it was.</param>
/// <param name="Revenue">In dollars; none when the network does not tell.</param>
public sealed record AdImpression(AdFormat Format, string Network, float? Revenue);
