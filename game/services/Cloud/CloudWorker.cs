namespace Kestrune.Manager;

/// <summary>
/// Runs the slow work around the cloud (files, digests, JSON) on a background thread, one call after the other, so that an older save never
/// overtakes a newer one. Call it on the game thread.
/// </summary>
public sealed class CloudWorker(GameEnvironment environment) : IDisposable
{
    private Task _last = Task.CompletedTask;

    /// <summary>Work is done before <see cref="Run"/> returns: in tests, and when the game closes, as no frame follows in which a call could go on.</summary>
    public bool IsBlocking { get; set; } = environment.LoadsAtOnce;

    public Task<T> Run<T>(Func<T> work)
    {
        if (IsBlocking)
        {
            Task.WaitAny(_last);
            return Task.FromResult(work());
        }

        var done = _last.ContinueWith(_ => work(), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
        _last = done;
        return done;
    }

    /// <summary>Finishes what was begun, such as a sign-out: the process ends next.</summary>
    public void Dispose() => Task.WaitAny(_last);
}
