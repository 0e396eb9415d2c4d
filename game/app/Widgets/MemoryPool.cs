namespace Kestrune.Views;

/// <summary>Cards, rows and counters that are made once and filled anew each time somebody looks at them. It grows when all are in use.</summary>
/// <param name="onCreated">Called once for each of them: the place to subscribe.</param>
public sealed class MemoryPool<TView>(Action<TView>? onCreated = null)
    where TView : Node, new()
{
    private readonly List<TView> _views = [];
    private readonly HashSet<TView> _taken = [];

    public Action<TView>? OnSpawned { get; init; }

    public Action<TView>? OnDespawned { get; init; }

    /// <summary>Makes the first ones while nobody waits for them.</summary>
    public void Prepare(int count = 4)
    {
        while (_views.Count < count)
            Create();
    }

    /// <summary>The first one that is free.</summary>
    public TView Spawn()
    {
        // Whoever closes all popups at once takes the views with them.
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

    /// <summary>In place of all that are in use: the same ones each time, from the first on.</summary>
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
