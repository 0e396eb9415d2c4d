using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>The one synchronisation context of a run: what other threads send here runs once a frame, in order.</summary>
public sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<Item> _work = new();

    /// <summary>The game that runs on this thread, if one does.</summary>
    public static new MainThread? Current => SynchronizationContext.Current as MainThread;

    /// <summary>Moves what is animated before it stands on a stage.</summary>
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
