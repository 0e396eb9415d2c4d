namespace Kestrune.Engine;

/// <summary>A node with children, drawn in list order and positioned by their anchors.</summary>
public partial class Container : Node
{
    private readonly List<Node> _children = [];

    /// <summary>Assigning disposes the old children that are not in the new list.</summary>
    public IReadOnlyList<Node> Children
    {
        get => _children;
        set
        {
            foreach (var old in _children.ToArray())
            {
                if (!value.Contains(old))
                    old.Dispose();
            }

            for (var i = 0; i < value.Count; i++)
                Add(value[i], i);
        }
    }

    /// <summary>
    /// Adds a child on top, or at the given index, removing it from its old parent. It keeps its local position, so it may move on screen.
    /// </summary>
    public void Add(Node child, int? at = null)
    {
        ObjectDisposedException.ThrowIf(child.Disposed, child);
        if (child == this || IsInside(child))
            throw new InvalidOperationException($"{child} cannot become a child of itself or of what it contains.");

        if (child.Parent == this)
        {
            Reorder(child, at ?? _children.Count - 1);
            return;
        }

        // Detach instead of Remove, so that moving between live parents does not deactivate the child.
        child.Parent?.Detach(child);
        _children.Insert(Math.Clamp(at ?? _children.Count, 0, _children.Count), child);
        child.Parent = this;
        child.RefreshLive();
        Show(child);
    }

    /// <summary>Removes a child without disposing it, for pooling.</summary>
    public void Remove(Node child)
    {
        if (child.Parent != this)
            return;

        Detach(child);
        child.RefreshLive();
    }

    /// <summary>Disposes all children.</summary>
    public void Clear()
    {
        while (_children.Count > 0)
            _children[^1].Dispose();
    }

    public int IndexOf(Node child) => _children.IndexOf(child);

    internal override void DisposeBranch()
    {
        // Topmost first. Each child removes itself from the list.
        for (var i = _children.Count - 1; i >= 0; i = Math.Min(i, _children.Count) - 1)
            _children[i].Dispose();
    }

    internal override void RefreshLiveChildren()
    {
        // Index loop: a child may add or remove siblings when it is activated.
        for (var i = 0; i < _children.Count; i++)
            _children[i].RefreshLive();
    }

    protected internal override void Arrange()
    {
        for (var i = 0; i < _children.Count; i++)
        {
            if (_children[i].Active)
                PlaceByAnchor(_children[i], Vector2.Zero, Size);
        }
    }

    protected override Vector2 Measure(Vector2 room)
    {
        // Children that fill (backgrounds) only determine the size when there is no other child.
        var needed = Vector2.Zero;
        var filling = Vector2.Zero;
        var (anyWidth, anyHeight) = (false, false);

        foreach (var child in _children)
        {
            if (!child.Active)
                continue;

            var margin = child.Margin.Sum;
            var inner = Vector2.Max(Vector2.Zero, room - margin);
            var size = child.SizeIn(inner, child.Width.IsShare && WidthIsGiven, child.Height.IsShare && HeightIsGiven) + margin;
            filling = Vector2.Max(filling, size);
            if (!child.Width.IsShare)
                (anyWidth, needed.X) = (true, Math.Max(needed.X, size.X));
            if (!child.Height.IsShare)
                (anyHeight, needed.Y) = (true, Math.Max(needed.Y, size.Y));
        }

        return new(anyWidth ? needed.X : filling.X, anyHeight ? needed.Y : filling.Y);
    }

    /// <summary>Places a child by its anchor in a rectangle of this node.</summary>
    protected static void PlaceByAnchor(Node child, Vector2 start, Vector2 room)
    {
        var inner = Vector2.Max(Vector2.Zero, room - child.Margin.Sum);
        var given = inner;
        if (child.Width.IsShare)
            given.X *= child.Width.Value;
        if (child.Height.IsShare)
            given.Y *= child.Height.Value;

        var size = child.SizeIn(given, child.Width.IsShare, child.Height.IsShare);
        child.Place(start + child.Margin.Start + (inner * child.Anchor.Parent) - (size * child.Anchor.Own), size);
    }

    private void Detach(Node child)
    {
        child.ReportChange(content: false);
        _children.Remove(child);
        child.Parent = null;
        InvalidateLayout();
    }

    private void Reorder(Node child, int index)
    {
        index = Math.Clamp(index, 0, _children.Count - 1);
        if (_children[index] == child)
            return;

        child.ReportChange(content: false);
        _children.Remove(child);
        _children.Insert(index, child);
        Show(child);
    }

    private void Show(Node child)
    {
        child.ReportAppearance();
        InvalidateLayout();
    }
}
