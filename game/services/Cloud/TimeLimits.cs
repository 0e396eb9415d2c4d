namespace Kestrune.Manager;

internal static class TimeLimits
{
    /// <summary>The call's result, or the given one when it takes longer than that. The call itself goes on unheard.</summary>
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
