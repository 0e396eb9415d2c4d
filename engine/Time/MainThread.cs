using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>The game thread's synchronisation context. Posted work runs once per frame, in order.</summary>
public sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<Item> _work = new();

    /// <summary>The context of the game running on this thread, if any.</summary>
    public static new MainThread? Current => SynchronizationContext.Current as MainThread;

    /// <summary>Runs the tweens, including those of nodes that are not on a stage yet.</summary>
    public Tweener Tweens { get; } = new();

    public bool HasWork => !_work.IsEmpty;

    /// <summary>Raised on the sending thread, to wake a sleeping window.</summary>
    public event Action? PostedEvent;

    public override void Post(SendOrPostCallback work, object? state)
    {
        _work.Enqueue(new(work, state));
        PostedEvent?.Invoke();
    }

    public override SynchronizationContext CreateCopy() => this;

    public void RunPosted()
    {
        for (var left = _work.Count; left > 0 && _work.TryDequeue(out var item); left--)
        {
            try
            {
                item.Work(item.State);
            }
            catch (Exception error)
            {
                Log.Error("Posted work failed", error);
            }
        }
    }

    private sealed record Item(SendOrPostCallback Work, object? State);
}
