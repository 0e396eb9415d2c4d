namespace Kestrune.Engine;

/// <summary>
/// Layout asks a node twice: how large it would like to be (measure), and then tells it where it lies (arrange).
/// Answers are kept until something in the branch changes, so a large tree lays out only what is new.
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

    /// <summary>Width divided by height, for when one of them follows from the other. 0: free.</summary>
    public float Aspect
    {
        get => _aspect;
        set => ChangeLayout(ref _aspect, value);
    }

    /// <summary>Room kept free around the node.</summary>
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

    /// <summary>A child of a row, column or grid that takes no place in it: it lies by its anchor, as in a plain container.</summary>
    public bool Floating
    {
        get => _floating;
        set => ChangeLayout(ref _floating, value);
    }

    /// <summary>The size that the last layout gave it.</summary>
    public Vector2 Size => _size;

    /// <summary>The place that the last layout gave it in the parent; <see cref="Position"/> moves it from there.</summary>
    public Vector2 Slot => _slot;

    /// <summary>While measuring: the room's width is the width it will have, not only a limit.</summary>
    protected bool WidthIsGiven { get; private set; }

    protected bool HeightIsGiven { get; private set; }

    internal bool LayoutDirty => _layoutDirty;

    /// <summary>The size it would like, at once and without a layout. Filling counts with the content, the margin is left out.</summary>
    public Vector2 PreferredSize() => SizeIn(new(float.PositiveInfinity), false, false);

    public Vector2 PreferredSize(Vector2 room) => SizeIn(room, false, false);

    /// <summary>Lays out at once, so that sizes are valid in the next line.</summary>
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

    /// <summary>How properties are set that its size or the place of its children depends on.</summary>
    protected void ChangeLayout<T>(ref T property, T value)
    {
        if (EqualityComparer<T>.Default.Equals(property, value))
            return;

        property = value;
        InvalidateLayout();
    }

    /// <summary>What the size depends on has changed: the next layout asks again.</summary>
    protected internal void InvalidateLayout()
    {
        _layoutDirty = true;
        _measured = _measuredBefore = default;

        for (Node? node = Parent; node is not null; node = node.Parent)
        {
            // Whoever is dirty and has no answer left has told everybody above already.
            if (node._layoutDirty && !node._measured.Known)
                return;

            node._layoutDirty = true;
            node._measured = node._measuredBefore = default;
        }

        Stage?.Wake();
    }

    /// <summary>The size of the content in this room, which can be endless in either direction.</summary>
    protected virtual Vector2 Measure(Vector2 room) => Vector2.Zero;

    /// <summary>The layout has given it another size.</summary>
    protected virtual void OnResize()
    {
    }

    /// <summary>Containers place their children here, with <see cref="SizeIn"/> and <see cref="Place"/>.</summary>
    protected internal virtual void Arrange()
    {
    }

    /// <summary>Its size in this room; given: the room's width or height is exactly what it gets.</summary>
    public Vector2 SizeIn(Vector2 room, bool widthGiven, bool heightGiven)
    {
        if (_measured.Answers(room, widthGiven, heightGiven))
            return _measured.Size;
        if (_measuredBefore.Answers(room, widthGiven, heightGiven))
            return _measuredBefore.Size;

        var size = FindSize(room, widthGiven, heightGiven);

        // Two answers are kept: a parent often asks with its limit first and with the real width later.
        _measuredBefore = _measured;
        _measured = new(room, widthGiven, heightGiven, size);
        return size;
    }

    /// <summary>Gives it its place in the parent. For the parent's <see cref="Arrange"/>.</summary>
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
            // One broken view must not end the game.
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
        /// Who found a place in a room takes the same one in any room between what there was and what it took.
        /// So a sibling that grows a little does not make all others measure again.
        /// </summary>
        public bool Answers(Vector2 room, bool widthGiven, bool heightGiven) =>
            Known && WidthGiven == widthGiven && HeightGiven == heightGiven
            && Fits(room.X, Room.X, Size.X, widthGiven) && Fits(room.Y, Room.Y, Size.Y, heightGiven);

        private static bool Fits(float asked, float had, float took, bool given) =>
            asked == had || (!given && asked < had && asked >= took);
    }
}
