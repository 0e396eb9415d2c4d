namespace Kestrune.Engine;

/// <summary>Moves all running tweens of a game on, once a frame.</summary>
public sealed class Tweener
{
    private readonly List<Item> _items = [];

    public int Count => _items.Count(Runs);

    /// <summary>Until something can change on the screen, in game seconds.</summary>
    internal double SecondsToMotion
    {
        get
        {
            var soonest = double.PositiveInfinity;
            foreach (var item in _items)
            {
                if (Runs(item))
                    soonest = Math.Min(soonest, item.Node.Disposed ? 0 : item.Node.Live ? item.Tween.SecondsToMotion : item.Tween.SecondsToStep);
            }

            return soonest;
        }
    }

    /// <summary>Starts a tween of one's own making; it is stopped with the node.</summary>
    public static Tween Start(Node node, Tween tween)
    {
        var tweener = node.Stage?.Tweens ?? MainThread.Current?.Tweens
            ?? throw new InvalidOperationException($"{node} stands on no stage and no game runs on this thread: nothing would move its tween.");
        tween.Owner = tweener;
        if (node.Disposed)
            tween.Stop();
        else
            tweener._items.Add(new(node, tween));
        return tween;
    }

    /// <summary>Somebody else moves it from now on.</summary>
    internal static void Release(Tween tween) => tween.Owner = null;

    internal void Advance(double seconds)
    {
        // Those started meanwhile begin with the next frame.
        var count = _items.Count;
        for (var i = 0; i < count; i++)
        {
            var (node, tween) = _items[i];
            if (!Runs(_items[i]))
                continue;

            try
            {
                if (node.Disposed)
                    tween.Stop();
                else
                    tween.Advance(seconds);
            }
            catch (Exception error)
            {
                Log.Error($"A tween of {node} failed", error);
                tween.Stop();
            }
        }

        _items.RemoveAll(item => !Runs(item));
    }

    private bool Runs(Item item) => !item.Tween.Ended && item.Tween.Owner == this;

    private sealed record Item(Node Node, Tween Tween);
}
