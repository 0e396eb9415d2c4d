namespace Kestrune.Engine;

/// <summary>A picture, or a part of one.</summary>
public sealed record Sprite(SKImage Picture, SKRectI Area, Vector2 Pivot);
