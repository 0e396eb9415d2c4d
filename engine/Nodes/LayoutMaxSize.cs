namespace Kestrune.Engine;

/// <summary>
/// A node's maximum size: <c>MaxSize = new(maxWidth: 264)</c>. Content is measured within it, so text wraps. The node shrinks again with its content;
/// nothing needs resetting.
/// </summary>
public readonly record struct LayoutMaxSize(float maxWidth = float.PositiveInfinity, float maxHeight = float.PositiveInfinity)
{
    public static LayoutMaxSize None => new(maxWidth: float.PositiveInfinity);

    internal Vector2 Limit(Vector2 size) => Vector2.Min(size, new(maxWidth, maxHeight));
}
