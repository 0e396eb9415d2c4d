namespace Kestrune.Data;

/// <summary>One showing of an advert.</summary>
/// <param name="Network">The ad network that served it.</param>
/// <param name="Revenue">In dollars; null if the network does not report it.</param>
public sealed record AdImpression(AdFormat Format, string Network, float? Revenue);
