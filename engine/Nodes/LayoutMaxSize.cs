namespace Kestrune.Engine;

/// <summary>
/// How large a node may grow: <c>MaxSize = new(maxWidth: 264)</c>. Its content has to make do with that, so a text wraps.
/// Each layout starts from the content again: when that gets smaller the node follows, and nothing has to be reset.
/// </summary>
public readonly record struct LayoutMaxSize(float maxWidth = float.PositiveInfinity, float maxHeight = float.PositiveInfinity)
{
    public static LayoutMaxSize None => new(maxWidth: float.PositiveInfinity);

    internal Vector2 Limit(Vector2 size) => Vector2.Min(size, new(maxWidth, maxHeight));
}
