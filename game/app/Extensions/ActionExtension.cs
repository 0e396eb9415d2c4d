/*
 * Raises events and runs delayed actions. SafeInvoke accepts a null action but lets an exception
 * through, which skips the remaining subscribers; InvokeEach calls them one by one through Guard,
 * which logs a failure and goes on. StartRoutineWithDelay builds on WaitAndDo and stops the wait
 * when its host is no longer live.
 */
namespace Kestrune.Extensions;

public static class ActionExtension
{
    public static void SafeInvoke(this Action? action) => action?.Invoke();

    public static void SafeInvoke<T>(this Action<T>? action, T param1) => action?.Invoke(param1);

    public static void SafeInvoke<T1, T2>(this Action<T1, T2>? action, T1 param1, T2 param2) => action?.Invoke(param1, param2);

    public static void SafeInvoke<T1, T2, T3>(this Action<T1, T2, T3>? action, T1 param1, T2 param2, T3 param3) =>
        action?.Invoke(param1, param2, param3);

    public static void SafeInvoke<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? action, T1 param1, T2 param2, T3 param3, T4 param4) =>
        action?.Invoke(param1, param2, param3, param4);

    /// <summary>Calls every subscriber. An exception is logged and does not skip the rest.</summary>
    public static void InvokeEach(this Action? action)
    {
        // A null action has an empty invocation list, so it needs no check.
        foreach (var subscriber in Delegate.EnumerateInvocationList(action))
            Guard(subscriber, subscriber);
    }

    /// <inheritdoc cref="InvokeEach(Action?)"/>
    public static void InvokeEach<T>(this Action<T>? action, T param)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(action))
            Guard(subscriber, () => subscriber(param));
    }

    /// <summary>Runs the action after a delay, unless the host is deactivated or disposed first.</summary>
    public static void StartRoutineWithDelay(this Node host, float delay, Action action) => host.Stage?.Frames.Run(async () =>
    {
        // Shared by the wait and the watcher below: the watcher disposes it when the host goes,
        // and leaving this method disposes it after the wait, so that neither outlasts the other.
        using var routine = new Lifetime();
        var frames = host.Stage.Frames;
        frames.Run(async () =>
        {
            await frames.Until(() => !host.Live, routine.Token);
            routine.Dispose();
        });
        await frames.WaitAndDo(delay, action, routine.Token);
    });

    /// <summary>Runs the action after a delay in game seconds, in the next frame at the earliest.</summary>
    public static async Task WaitAndDo(this IFrames frames, float time, Action action, CancellationToken stop = default)
    {
        if (await frames.Delay(time, stop))
            action();
    }

    /// <summary>
    /// Both bounds are excluded: between 1 and 3, 2 passes, but 1 and 3 do not.
    /// </summary>
    public static bool ExclusiveBetween<T>(this T a, T b, T c) where T : IComparable<T> => a.CompareTo(b) > 0 && a.CompareTo(c) < 0;

    /// <summary>
    /// The subscriber is passed beside the call because the call may be a wrapping lambda, whose
    /// name would not tell the log who failed.
    /// </summary>
    private static void Guard(Delegate subscriber, Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Error($"A subscriber failed: {subscriber.Method.DeclaringType?.Name}.{subscriber.Method.Name}", error);
        }
    }
}
