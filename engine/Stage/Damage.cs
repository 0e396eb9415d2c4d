namespace Kestrune.Engine;

/// <summary>The dirty rectangles: the parts of the canvas that have changed since the last draw.</summary>
internal sealed class Damage(Stage stage)
{
    private const int MaxRects = 4;

    private readonly List<Node> _changed = [];
    private readonly SKRect[] _rects = new SKRect[MaxRects + 1];
    private int _count;

    /// <summary>Counts draws, so that each node is reported only once per draw.</summary>
    public long Frame { get; private set; }

    public bool All { get; private set; } = true;

    public bool Any => All || _changed.Count > 0 || _count > 0;

    /// <summary>Records the area of a node that is about to change.</summary>
    public void Leave(Node node)
    {
        if (All)
            return;

        Add(node);
        _changed.Add(node);
    }

    public void Arrive(Node node)
    {
        if (!All)
            _changed.Add(node);
    }

    public void AddAll()
    {
        All = true;
        _changed.Clear();
        _count = 0;
    }

    /// <summary>Returns the dirty rectangles (none if <see cref="All"/> is set) and resets the state.</summary>
    public SKRect[] Take()
    {
        foreach (var node in _changed)
        {
            if (node.Live)
                Add(node);
        }

        var rects = _rects[.._count];
        _changed.Clear();
        _count = 0;
        All = false;
        Frame++;
        return rects;
    }

    private void Add(Node node)
    {
        var rect = SKRect.Intersect(node.CanvasBounds(), SKRect.Create(stage.Size.X, stage.Size.Y));
        if (rect.Width <= 0 || rect.Height <= 0 || stage.IsUnderPopup(node, rect))
            return;

        // Merge rectangles when that adds no area; above the limit, merge the cheapest pair.
        while (true)
        {
            var (best, bestCost) = (-1, float.MaxValue);
            for (var i = 0; i < _count; i++)
            {
                var cost = Area(SKRect.Union(_rects[i], rect)) - Area(_rects[i]) - Area(rect);
                if (cost < bestCost)
                    (best, bestCost) = (i, cost);
            }

            if (best < 0 || (bestCost > 0 && _count < MaxRects))
                break;

            rect = SKRect.Union(_rects[best], rect);
            _rects[best] = _rects[--_count];
        }

        _rects[_count++] = rect;
    }

    private static float Area(SKRect rect) => rect.Width * rect.Height;
}
