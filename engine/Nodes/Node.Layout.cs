namespace Kestrune.Engine;

/// <summary>
/// Layout has two passes: measure (preferred size) and arrange (final position and size). Measurements are cached until the subtree changes, so only
/// changed nodes are laid out again.
/// </summary>
public abstract partial class Node
{
    private const int MaxRounds = 8;

    private Length _width;
    private Length _height;
    private Vector2 _minSize;
    private LayoutMaxSize _maxSize = LayoutMaxSize.None;
    private float _aspect;
    private Edges _margin;
    private Anchor _anchor;
    private bool _floating;
    private Vector2 _slot;
    private Vector2 _size;
    private bool _layoutDirty = true;
    private Measured _measured;
    private Measured _measuredBefore;

    public Length Width
    {
        get => _width;
        set => ChangeLayout(ref _width, value);
    }

    public Length Height
    {
        get => _height;
        set => ChangeLayout(ref _height, value);
    }

    public Vector2 MinSize
    {
        get => _minSize;
        set => ChangeLayout(ref _minSize, value);
    }

    public LayoutMaxSize MaxSize
    {
        get => _maxSize;
        set => ChangeLayout(ref _maxSize, value);
    }

    /// <summary>Width divided by height, used to derive one from the other. 0 turns it off.</summary>
    public float Aspect
    {
        get => _aspect;
        set => ChangeLayout(ref _aspect, value);
    }

    /// <summary>Space kept free around the node.</summary>
    public Edges Margin
    {
        get => _margin;
        set => ChangeLayout(ref _margin, value);
    }

    public Anchor Anchor
    {
        get => _anchor;
        set => ChangeLayout(ref _anchor, value);
    }

    /// <summary>Excludes the node from its parent's row, column or grid; it is positioned by its anchor instead.</summary>
    public bool Floating
    {
        get => _floating;
        set => ChangeLayout(ref _floating, value);
    }

    /// <summary>The size from the last layout.</summary>
    public Vector2 Size => _size;

    /// <summary>The position in the parent from the last layout. <see cref="Position"/> is added to it.</summary>
    public Vector2 Slot => _slot;

    /// <summary>During <see cref="Measure"/>: true if the available width is exact rather than a maximum.</summary>
    protected bool WidthIsGiven { get; private set; }

    protected bool HeightIsGiven { get; private set; }

    internal bool LayoutDirty => _layoutDirty;

    /// <summary>Measures the node immediately, without a layout pass. A filling length counts as its content; the margin is excluded.</summary>
    public Vector2 PreferredSize() => SizeIn(new(float.PositiveInfinity), false, false);

    public Vector2 PreferredSize(Vector2 room) => SizeIn(room, false, false);

    /// <summary>Runs layout immediately, so that sizes are valid on return.</summary>
    public void LayoutNow()
    {
        if (Stage is not null)
        {
            Stage.Layout();
            return;
        }

        var top = this;
        while (top.Parent is not null)
            top = top.Parent;

        for (var round = 0; top._layoutDirty && round < MaxRounds; round++)
            top.Place(top._slot, top.SizeIn(new(float.PositiveInfinity), false, false));
    }

    /// <summary>Setter helper for properties that affect layout.</summary>
    protected void ChangeLayout<T>(ref T property, T value)
    {
        if (EqualityComparer<T>.Default.Equals(property, value))
            return;

        property = value;
        InvalidateLayout();
    }

    /// <summary>Marks the node and its ancestors for measuring in the next layout.</summary>
    protected internal void InvalidateLayout()
    {
        _layoutDirty = true;
        _measured = _measuredBefore = default;

        for (Node? node = Parent; node is not null; node = node.Parent)
        {
            // A dirty node without a cached measurement has already invalidated its ancestors.
            if (node._layoutDirty && !node._measured.Known)
                return;

            node._layoutDirty = true;
            node._measured = node._measuredBefore = default;
        }

        Stage?.Wake();
    }

    /// <summary>Returns the content size for the available space, which may be infinite on either axis.</summary>
    protected virtual Vector2 Measure(Vector2 room) => Vector2.Zero;

    /// <summary>Called when layout has changed the node's size.</summary>
    protected virtual void OnResize()
    {
    }

    /// <summary>Containers position their children here, with <see cref="SizeIn"/> and <see cref="Place"/>.</summary>
    protected internal virtual void Arrange()
    {
    }

    /// <summary>Measures the node in the available space. A "given" width or height is exact rather than a maximum.</summary>
    public Vector2 SizeIn(Vector2 room, bool widthGiven, bool heightGiven)
    {
        if (_measured.Answers(room, widthGiven, heightGiven))
            return _measured.Size;
        if (_measuredBefore.Answers(room, widthGiven, heightGiven))
            return _measuredBefore.Size;

        var size = FindSize(room, widthGiven, heightGiven);

        // Cache two results: a parent often measures with a maximum first and with the final width later.
        _measuredBefore = _measured;
        _measured = new(room, widthGiven, heightGiven, size);
        return size;
    }

    /// <summary>Sets the node's position and size. Called from the parent's <see cref="Arrange"/>.</summary>
    public void Place(Vector2 slot, Vector2 size)
    {
        var resized = size != _size;
        if (resized || slot != _slot)
        {
            ReportChange(content: resized);
            _slot = slot;
            _size = size;
            _localValid = false;
            ForgetBounds();
        }

        if (resized)
            Guard(OnResize);

        if (!resized && !_layoutDirty)
            return;

        _layoutDirty = false;
        try
        {
            Arrange();
        }
        catch (Exception error)
        {
            // An exception in one view must not crash the game.
            Log.Error($"Laying out {this} failed", error);
        }
    }

    private Vector2 FindSize(Vector2 room, bool widthGiven, bool heightGiven)
    {
        var width = widthGiven ? room.X : _width.IsUnits ? _width.Value : float.NaN;
        var height = heightGiven ? room.Y : _height.IsUnits ? _height.Value : float.NaN;
        FollowAspect(ref width, ref height);

        if (float.IsNaN(width) || float.IsNaN(height))
        {
            var (outerWidth, outerHeight) = (WidthIsGiven, HeightIsGiven);
            WidthIsGiven = !float.IsNaN(width);
            HeightIsGiven = !float.IsNaN(height);
            var content = Measure(_maxSize.Limit(new(WidthIsGiven ? width : room.X, HeightIsGiven ? height : room.Y)));
            (WidthIsGiven, HeightIsGiven) = (outerWidth, outerHeight);

            if (float.IsNaN(width))
            {
                width = Math.Clamp(content.X, _minSize.X, Math.Max(_minSize.X, _maxSize.maxWidth));
                FollowAspect(ref width, ref height);
            }

            if (float.IsNaN(height))
                height = content.Y;
        }

        return Vector2.Max(_minSize, _maxSize.Limit(new(width, height)));
    }

    private void FollowAspect(ref float width, ref float height)
    {
        if (_aspect <= 0)
            return;

        if (float.IsNaN(height) && !float.IsNaN(width))
            height = width / _aspect;
        else if (float.IsNaN(width) && !float.IsNaN(height))
            width = height * _aspect;
    }

    private readonly record struct Measured(Vector2 Room, bool WidthGiven, bool HeightGiven, Vector2 Size)
    {
        public bool Known { get; } = true;

        /// <summary>
        /// A measurement stays valid for any space between the measured size and the space it was given, so a growing sibling does not force a
        /// remeasure.
        /// </summary>
        public bool Answers(Vector2 room, bool widthGiven, bool heightGiven) =>
            Known && WidthGiven == widthGiven && HeightGiven == heightGiven
            && Fits(room.X, Room.X, Size.X, widthGiven) && Fits(room.Y, Room.Y, Size.Y, heightGiven);

        private static bool Fits(float asked, float had, float took, bool given) =>
            asked == had || (!given && asked < had && asked >= took);
    }
}
