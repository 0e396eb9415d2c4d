namespace Kestrune.Tests.Progress;

/// <summary>
/// Holds back the cloud's work for one game, which goes on meanwhile as it does outside the tests. Each <see cref="Step"/> lets through what has been asked
/// for so far, so that a test decides where two devices' uploads overlap.
/// </summary>
internal sealed class SlowCloud
{
    private readonly CloudWorker _worker;
    private ManualResetEventSlim _barrier;

    public SlowCloud(GameDriver game)
    {
        _worker = game.Get<CloudWorker>();
        _worker.IsBlocking = false;
        _barrier = Raise();
    }

    public void Step()
    {
        var before = _barrier;
        var last = _worker.Run(static () => true);
        _barrier = Raise();
        Open(before, last);
    }

    /// <summary>Nothing is held back from now on. Necessary before the game ends, as it waits for the cloud.</summary>
    public void End()
    {
        Open(_barrier, _worker.Run(static () => true));
        _worker.IsBlocking = true;
    }

    private ManualResetEventSlim Raise()
    {
        var barrier = new ManualResetEventSlim();
        _ = _worker.Run(() =>
        {
            barrier.Wait();
            return true;
        });
        return barrier;
    }

    private static void Open(ManualResetEventSlim barrier, Task last)
    {
        barrier.Set();
        SpinWait.SpinUntil(() => last.IsCompleted);
    }
}
