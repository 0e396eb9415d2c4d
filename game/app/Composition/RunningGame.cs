using Autofac;

namespace Kestrune;

/// <summary>The service locator behind the static entry points (storage, preferences, analytics), which keep no state of their own.</summary>
public static class RunningGame
{
    // Async-local, so that games running in one process (parallel tests) stay separate.
    private static readonly AsyncLocal<IComponentContext?> Current = new();

    /// <summary>Points the static entry points at this container for the current async flow.</summary>
    public static void Enter(IComponentContext container) => Current.Value = container;

    /// <summary>For the static entry points alone; game/BannedSymbols.txt bans it elsewhere in the game.</summary>
    public static T Get<T>() where T : notnull =>
        (Current.Value ?? throw new InvalidOperationException($"No game runs here that could provide {typeof(T).Name}."))
        .Resolve<T>();
}
