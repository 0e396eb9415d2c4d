namespace Kestrune.Data;

/// <summary>A film made of stills that follow each other.</summary>
public sealed record VideoClip(IReadOnlyList<Sprite> Pictures, double SecondsPerPicture);
