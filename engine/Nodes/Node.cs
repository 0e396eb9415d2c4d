namespace Kestrune.Engine;

/// <summary>
/// The base class of everything on screen. Lifecycle: constructed, added to a live parent (<see cref="OnActiveChanged"/>), started once before its
/// first frame (<see cref="OnStart"/>), deactivated and reactivated, disposed.
/// </summary>
public abstract partial class Node : IDisposable
{
    private Lifetime? _lifetime;
    private bool _active = true;
    private bool _started;
    private bool? _updating;

    /// <summary>For tests and logs.</summary>
    public string Name { get; set; } = "";

    public Container? Parent { get; internal set; }

    /// <summary>Null while the node is not attached to a stage.</summary>
    public Stage? Stage { get; private set; }

    /// <summary>Ends when the node is disposed.</summary>
    public Lifetime Lifetime => _lifetime ??= NewLifetime();

    public bool Disposed { get; private set; }

    /// <summary>When false, the subtree is not updated, laid out, drawn or hit tested.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value)
                return;

            ReportChange(content: false);
            _active = value;
            RefreshLive();
            ReportAppearance();
            Parent?.InvalidateLayout();
        }
    }

    /// <summary>True when the node is attached to a stage and it and all its ancestors are active.</summary>
    public bool Live { get; private set; }

    /// <summary>When the node last became live, by <see cref="Clock.SeenTime"/>.</summary>
    internal TimeSpan LiveSince { get; private set; }

    /// <summary>When false, taps pass through the subtree.</summary>
    public bool TakesTaps { get; set; } = true;

    /// <summary>When false, the subtree blocks taps but does not react to them.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>True when the node and all its ancestors are interactable.</summary>
    public bool Reacts => Interactable && Parent is not { Reacts: false };

    /// <summary>Blocks taps to the nodes below, even where nothing reacts. For overlays, panels and scenes.</summary>
    public bool Solid { get; set; }

    /// <summary>
    /// Whether <see cref="OnUpdate"/> is called; initially true for classes that override it. Turn it off when idle: the main loop only sleeps while
    /// no node is updating.
    /// </summary>
    protected internal bool Updating
    {
        get => _updating ??= UpdateOverrides.Has(this);
        set
        {
            if (Updating == value)
                return;

            _updating = value;
            if (!Live)
                return;

            if (value)
                Stage!.StartUpdating(this);
            else
                Stage!.StopUpdating(this);
        }
    }

    /// <summary>The node itself or its nearest ancestor of this type; null if there is none.</summary>
    public T? Closest<T>()
        where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node is T found)
                return found;
        }

        return null;
    }

    /// <summary>True if the other node is an ancestor of this one.</summary>
    public bool IsInside(Node ancestor)
    {
        for (Node? node = Parent; node is not null; node = node.Parent)
        {
            if (node == ancestor)
                return true;
        }

        return false;
    }

    public void Dispose()
    {
        if (Disposed)
            return;

        Disposed = true;
        Parent?.Remove(this);
        DisposeBranch();
        _lifetime?.Dispose();
        DropPicture();
        OnDispose();
        GC.SuppressFinalize(this);
    }

    public override string ToString() => Name.Length > 0 ? $"{GetType().Name} \"{Name}\"" : GetType().Name;

    /// <summary>Called once before the first frame, after event handlers have been attached.</summary>
    protected virtual void OnStart()
    {
    }

    /// <summary>Called when <see cref="Stage"/> becomes available, whether the node is active or not.</summary>
    protected virtual void OnEnterStage()
    {
    }

    /// <summary>Called when <see cref="Live"/> changes.</summary>
    protected virtual void OnActiveChanged(bool active)
    {
    }

    /// <summary>Called every frame while live, with the elapsed game time in seconds.</summary>
    protected virtual void OnUpdate(float seconds)
    {
    }

    protected virtual void OnDispose()
    {
    }

    internal void Start()
    {
        if (_started || !Live)
            return;

        _started = true;
        if (ByAspect.Count > 0)
            FollowScreen(Stage!);
        OnStart();
    }

    internal void Update(float seconds) => OnUpdate(seconds);

    internal virtual void DisposeBranch()
    {
    }

    /// <summary>Recomputes <see cref="Live"/> after the parent, the stage or an ancestor's state has changed.</summary>
    internal void RefreshLive()
    {
        var stage = Parent is not null ? Parent.Stage : Stage?.Root == this ? Stage : null;
        var live = _active && stage is not null && (Parent?.Live ?? true);
        if (live == Live && stage == Stage)
            return;

        if (Live && !live)
            Stage!.StopUpdating(this);

        var changed = live != Live;
        var hasEntered = Stage is null && stage is not null;
        Stage = stage;
        Live = live;
        if (hasEntered)
            OnEnterStage();

        if (changed)
        {
            if (live)
            {
                LiveSince = stage!.Clock.SeenTime;
                if (!_started)
                    stage.AddStarting(this);
                if (Updating)
                    stage.StartUpdating(this);
            }

            OnActiveChanged(live);
        }

        RefreshLiveChildren();
    }

    internal virtual void RefreshLiveChildren()
    {
    }

    /// <summary>Makes this node the root of a stage.</summary>
    internal void EnterStage(Stage? stage)
    {
        Stage = stage;
        var live = stage is not null && _active;
        if (live != Live)
        {
            Live = live;
            OnActiveChanged(live);
        }

        RefreshLiveChildren();
    }

    private Lifetime NewLifetime()
    {
        var lifetime = new Lifetime();
        if (Disposed)
            lifetime.Dispose();
        return lifetime;
    }
}
