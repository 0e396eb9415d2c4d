namespace Kestrune.Engine;

/// <summary>The life of a node, a scene or a played action: its end stops waits and undoes what was done for it.</summary>
public sealed class Lifetime : IDisposable
{
    private readonly CancellationTokenSource _source = new();
    private readonly Stack<Action> _undos = new();

    public CancellationToken Token { get; }

    public bool Ended { get; private set; }

    public Lifetime()
    {
        // Kept apart from the source, so that it can still be asked for after the end.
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
