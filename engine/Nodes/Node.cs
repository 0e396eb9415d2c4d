namespace Kestrune.Engine;

/// <summary>
/// Anything that stands on the screen. The life of a node: constructed, added to a living branch (<see cref="OnActiveChanged"/>),
/// started once before its first frame (<see cref="OnStart"/>), switched off and on, disposed.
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

    /// <summary>The stage it stands on; null while it is in no tree.</summary>
    public Stage? Stage { get; private set; }

    /// <summary>Ends when the node is disposed.</summary>
    public Lifetime Lifetime => _lifetime ??= NewLifetime();

    public bool Disposed { get; private set; }

    /// <summary>Off: the branch is not updated, laid out, drawn or tapped.</summary>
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

    /// <summary>It stands on the stage and neither it nor anything above it is switched off.</summary>
    public bool Live { get; private set; }

    /// <summary>Off: taps fall through the branch.</summary>
    public bool TakesTaps { get; set; } = true;

    /// <summary>Off: taps on the branch are swallowed and nothing in it reacts.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether it reacts to the player: neither it nor anything above it is kept from that.</summary>
    public bool Reacts => Interactable && Parent is not { Reacts: false };

    /// <summary>Keeps taps on its area from what lies under it, also where nothing reacts: veils, panels, scenes.</summary>
    public bool Solid { get; set; }

    /// <summary>
    /// Whether <see cref="OnUpdate"/> is called. On from the start for whoever overrides it;
    /// switch it off at rest, since the screen can only sleep when nothing is updated.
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

    /// <summary>Once, before its first frame: events are wired by then.</summary>
    protected virtual void OnStart()
    {
    }

    /// <summary>It came to life or no longer is: switched itself, with a parent, or taken off the stage.</summary>
    protected virtual void OnActiveChanged(bool active)
    {
    }

    /// <summary>Once a frame while it lives, in seconds of game time.</summary>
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

    /// <summary>Called when the parent, the stage or the state of something above has changed.</summary>
    internal void RefreshLive()
    {
        var stage = Parent is not null ? Parent.Stage : Stage?.Root == this ? Stage : null;
        var live = _active && stage is not null && (Parent?.Live ?? true);
        if (live == Live && stage == Stage)
            return;

        if (Live && !live)
            Stage!.StopUpdating(this);

        var changed = live != Live;
        Stage = stage;
        Live = live;

        if (changed)
        {
            if (live)
            {
                if (!_started)
                    stage!.AddStarting(this);
                if (Updating)
                    stage!.StartUpdating(this);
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
