namespace Kestrune.Views;

/// <summary>
/// Cards, rows and counters that are made once for the whole run and filled anew each time somebody looks at them.
/// </summary>
/// <param name="subscribe">Called once for each of them.</param>
internal sealed class MemoryPool<TView>(Action<TView>? subscribe = null)
    where TView : Node, new()
{
    private const int FirstViews = 4;

    private readonly List<TView> _views = [];

    /// <summary>Makes the first ones while nobody waits for them.</summary>
    public void Prepare() => Take(FirstViews);

    /// <summary>The same ones each time, from the first on.</summary>
    public List<TView> Take(int count)
    {
        // Whoever closes all popups at once takes the views with them.
        _views.RemoveAll(static view => view.Disposed);
        while (_views.Count < count)
        {
            var view = new TView();
            subscribe?.Invoke(view);
            _views.Add(view);
        }

        return _views[..count];
    }
}
