namespace Kestrune.Engine;

/// <summary>Advances all running tweens once per frame.</summary>
public sealed class Tweener
{
    private readonly List<Item> _items = [];

    /// <summary>Game seconds until any tween next needs a frame.</summary>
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

    /// <summary>Starts a custom tween. It stops when the node is disposed.</summary>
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

    /// <summary>Stops advancing the tween, because a sequence has taken it over.</summary>
    internal static void Release(Tween tween) => tween.Owner = null;

    internal void Advance(double seconds)
    {
        // Tweens started during this loop begin in the next frame.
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
