namespace Kestrune.Views;

/// <summary>An object pool for views such as cards, rows and counters. It grows on demand.</summary>
/// <param name="onCreated">Called once per new view. Subscribe to its events here.</param>
public sealed class MemoryPool<TView>(Action<TView>? onCreated = null)
    where TView : Node, new()
{
    private readonly List<TView> _views = [];
    private readonly HashSet<TView> _taken = [];

    public Action<TView>? OnSpawned { get; init; }

    public Action<TView>? OnDespawned { get; init; }

    /// <summary>Pre-creates views.</summary>
    public void Prepare(int count = 4)
    {
        while (_views.Count < count)
            Create();
    }

    /// <summary>Returns the first free view, or a new one.</summary>
    public TView Spawn()
    {
        // Pooled views are disposed with their popup, for example by CloseAll.
        _views.RemoveAll(static view => view.Disposed);
        var view = _views.Find(view => !_taken.Contains(view)) ?? Create();
        _taken.Add(view);
        OnSpawned?.Invoke(view);
        return view;
    }

    public void Despawn(TView view)
    {
        if (_taken.Remove(view) && !view.Disposed)
            OnDespawned?.Invoke(view);
    }

    /// <summary>Despawns all views, then spawns this many in pool order.</summary>
    public List<TView> Take(int count)
    {
        foreach (var view in _taken.ToArray())
            Despawn(view);
        return [.. Enumerable.Range(0, count).Select(_ => Spawn())];
    }

    private TView Create()
    {
        var view = new TView();
        onCreated?.Invoke(view);
        _views.Add(view);
        return view;
    }
}
