namespace Kestrune.Views;

/// <summary>
/// Flies copies of a picture on a curve from a reward to its balance, which pulses when they arrive. It changes no balance:
/// grant first, then fly. Running flights are disposed with <see cref="Parent"/>.
/// </summary>
public sealed class FromToVFX
{
    private const double PulseSeconds = 0.05;
    private const double ShrinkSeconds = 1.2;

    private Vector2 _fromCenter;
    private Vector2 _fromSize;
    private Tween? _tweenerScale;

    /// <summary>Where single flights and <see cref="TaskPlay"/> start.</summary>
    public Node? From { get; set; }

    public Node? To { get; set; }

    /// <summary>Holds the flying pictures. It must be a plain container, as a row or column would lay them out.</summary>
    public Container? Parent { get; set; }

    /// <summary>The node to copy. Defaults to <see cref="From"/>.</summary>
    public Node? SourceObject { get; set; }

    /// <summary>Copies the target instead.</summary>
    public bool UseTargetObject { get; init; }

    public int Count { get; set; } = 1;

    /// <summary>Seconds between two starts.</summary>
    public double SpawnRate { get; set; } = Motion.PrizesApart;

    /// <summary>Seconds before the first start of <see cref="Play"/>.</summary>
    public double Delay { get; set; }

    public Easing Ease { get; init; } = Easing.InOutQuint;

    /// <summary>The target also pulses when a single flight arrives.</summary>
    public bool AddScaleOnComplete { get; init; } = true;

    /// <summary>When <see cref="TaskPlay"/> runs its action: when the first has arrived, the last, or both.</summary>
    public bool RunActionOnFirstComplete { get; init; }

    public bool RunActionOnLastComplete { get; init; } = true;

    /// <summary>Sets up a stream of <paramref name="count"/> pictures and plays it.</summary>
    public void Init(Node from, Node to, Container parent, Node sourceObject, int count, double spawnRate, double delay)
    {
        SetMainParam(from, to, parent, sourceObject, count);
        SpawnRate = spawnRate;
        Delay = delay;
        Play();
    }

    /// <summary>Captures the source's position and size, since it may be hidden before <see cref="Play"/> launches.</summary>
    public void SetMainParam(Node from, Node to, Container parent, Node sourceObject, int count)
    {
        (From, To, Parent, SourceObject, Count) = (from, to, parent, sourceObject, count);
        from.LayoutNow();
        (_fromCenter, _fromSize) = Place(from);
    }

    public void SetFrom(Node from) => (From, SourceObject) = (from, from);

    public void SetTo(Node target) => To = target;

    public void SetParent(Container target) => Parent = target;

    /// <summary>Plays a stream from the position captured by <see cref="SetMainParam"/>. The action runs when the last one has arrived.</summary>
    public void Play(Action? action = null)
    {
        var (parent, target, source) = Ends();
        if (parent.Stage?.Frames is not { } frames)
            return;

        var start = (_fromCenter, _fromSize);
        var count = Count;
        var copies = Enumerable.Range(0, count).Select(_ => VfxProjectile.OfPicture(source)).ToArray();

        // Callers hide the source at once, so the first copy stands in for it during the delay.
        if (count > 0 && Delay > 0)
            Lay(copies[0], parent, start);
        frames.Run(async () =>
        {
            if (Delay > 0 && !await frames.Delay(Delay, parent.Lifetime.Token))
                return;

            for (var i = 0; i < count && !parent.Disposed; i++)
            {
                var flight = Fly(copies[i], parent, start, target, isStream: true);
                if (i == count - 1 && action is not null)
                    _ = flight.Then(action);
                if (i < count - 1 && !await frames.Delay(SpawnRate, parent.Lifetime.Token))
                    return;
            }
        });
    }

    /// <summary>Plays a stream from the source's current position. Completes when the last picture has arrived; false if the screen closed first.</summary>
    /// <param name="useProjectile">Flies only the source's picture, with a glow. Otherwise plain copies of the whole source node fly.</param>
    public async Task<bool> TaskPlay(Action? action = null, bool useProjectile = true)
    {
        var (parent, target, source) = Ends();
        if (parent.Stage?.Frames is not { } frames)
            return false;

        using var snapshot = useProjectile ? null : source.Snapshot();
        using var wholeSource = snapshot is null ? null : new Image { Sprite = new(snapshot) };
        var arrived = Task.FromResult(true);
        for (var i = 0; i < Count; i++)
        {
            if (i > 0 && !await frames.Delay(SpawnRate, parent.Lifetime.Token))
                return false;

            var flight = Fly(VfxProjectile.OfPicture(wholeSource ?? source), parent, Place(From ?? source), target, isStream: true, glows: useProjectile);
            if (action is not null && ((i == 0 && RunActionOnFirstComplete) || (i == Count - 1 && RunActionOnLastComplete)))
                _ = flight.Then(action);
            arrived = flight.Task;
        }

        return await arrived;
    }

    /// <summary>One picture, which takes the target's size on the way.</summary>
    public Tween PlayTween()
    {
        var (parent, target, source) = Ends();
        return Fly(VfxProjectile.OfPicture(source), parent, Place(From ?? source), target, isStream: false);
    }

    /// <summary>One text, at its own size or shrinking on the way.</summary>
    public Tween PlayTweenText(bool isScale)
    {
        var (parent, target, source) = Ends();
        var text = VfxProjectile.OfText(source);
        var flight = Fly(text, parent, Place(source), target, isStream: false, resizes: false);
        if (isScale)
            _ = text.ScaleTo(0, ShrinkSeconds).Ease(Easing.Linear);
        return flight;
    }

    private (Container Parent, Node Target, Node Source) Ends()
    {
        var target = To ?? throw new InvalidOperationException("A flight needs a target.");
        return (Parent ?? throw new InvalidOperationException("A flight needs a parent."), target,
            (UseTargetObject ? target : SourceObject ?? From) ?? throw new InvalidOperationException("A flight needs a source."));
    }

    private Tween Fly(
        VfxProjectile flying, Container parent, (Vector2 Center, Vector2 Size) from, Node target, bool isStream, bool resizes = true, bool glows = true)
    {
        // Without a stage the screen has closed, and the path is never seen.
        var random = parent.Stage?.Random ?? new Random(0);
        target.LayoutNow();
        var (end, endSize) = Place(target);
        Lay(flying, parent, from);
        var (start, stop) = (flying.Position, parent.FromCanvas(end) - (from.Size / 2));
        var path = isStream ? FlightPath.Spread(start, stop, random) : FlightPath.Bow(start, stop, random);
        if (glows)
            flying.ShowEffectBack();

        if (resizes && from.Size is { X: > 0, Y: > 0 })
            _ = flying.ScaleTo(Math.Min(endSize.X / from.Size.X, endSize.Y / from.Size.Y), Motion.Fly).Ease(Easing.Linear);
        return Tweener.Start(flying, new Tween(Motion.Fly, null, Move).Ease(Ease)).Then(() =>
        {
            flying.Dispose();
            if (isStream || AddScaleOnComplete)
                Pulse(target);
        });

        void Move(float share)
        {
            // Follow the target: it may still be sliding in, or be pushed by a neighbour that grows.
            if (target.Live)
                end = Place(target).Center;
            flying.Position = path.At(share) + ((parent.FromCanvas(end) - (from.Size / 2) - stop) * share);
        }
    }

    private static void Lay(VfxProjectile picture, Container parent, (Vector2 Center, Vector2 Size) place)
    {
        (picture.Width, picture.Height) = (place.Size.X, place.Size.Y);
        picture.Position = parent.FromCanvas(place.Center) - (place.Size / 2);
        picture.SetActive(true);
        picture.SetActiveText(true);
        parent.Add(picture);
        parent.LayoutNow();
    }

    private void Pulse(Node target)
    {
        _tweenerScale?.Finish();
        if (!target.Disposed)
            _tweenerScale = target.ScaleTo(Motion.PulseScale, PulseSeconds).Repeat(2, thereAndBack: true).Then(() => target.Scale = Vector2.One);
    }

    private static (Vector2 Center, Vector2 Size) Place(Node node)
    {
        var rect = node.CanvasRect;
        return (new(rect.MidX, rect.MidY), new(rect.Width, rect.Height));
    }
}
