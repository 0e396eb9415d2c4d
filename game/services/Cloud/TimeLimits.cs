namespace Kestrune.Manager;

internal static class TimeLimits
{
    /// <summary>
    /// A timeout: returns the call's result, or <paramref name="late"/> if it takes too long. The call is not cancelled; a late result is ignored.
    /// </summary>
    public static async Task<T> Within<T>(this Task<T> call, double seconds, IFrames frames, T late)
    {
        if (!call.IsCompleted)
        {
            using var stop = new CancellationTokenSource();
            if (await Task.WhenAny(call, frames.RealDelay(seconds, stop.Token)) != call)
                return late;

            stop.Cancel();
        }

        return await call;
    }
}
