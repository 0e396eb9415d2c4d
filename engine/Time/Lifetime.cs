namespace Kestrune.Engine;

/// <summary>The lifetime of a node, scene or action. Disposing it runs the registered clean-up and cancels its token.</summary>
public sealed class Lifetime : IDisposable
{
    private readonly CancellationTokenSource _source = new();
    private readonly Stack<Action> _undos = new();

    public CancellationToken Token { get; }

    public bool Ended { get; private set; }

    public Lifetime()
    {
        // Stored separately: CancellationTokenSource.Token throws after disposal.
        Token = _source.Token;
    }

    public void OnEnd(Action undo)
    {
        if (Ended)
            undo();
        else
            _undos.Push(undo);
    }

    public void Dispose()
    {
        if (Ended)
            return;

        Ended = true;
        while (_undos.TryPop(out var undo))
        {
            try
            {
                undo();
            }
            catch (Exception error)
            {
                Log.Error("Cleaning up failed", error);
            }
        }

        _source.Cancel();
        _source.Dispose();
    }
}
