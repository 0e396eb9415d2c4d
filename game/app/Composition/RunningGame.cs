using Autofac;

namespace Kestrune;

/// <summary>
/// The game that runs here. The few static entry points (saves, preferences, analytics) hold nothing themselves
/// but ask it for the object that does the work.
/// </summary>
public static class RunningGame
{
    // Follows the asynchronous flow, so that two games in one process do not meet.
    private static readonly AsyncLocal<IComponentContext?> Current = new();

    /// <summary>From now on, in this flow, the static entry points mean the game of this container.</summary>
    public static void Enter(IComponentContext container) => Current.Value = container;

    /// <summary>For the static entry points alone; game/BannedSymbols.txt bans it elsewhere in the game.</summary>
    public static T Get<T>() where T : notnull =>
        (Current.Value ?? throw new InvalidOperationException($"No game runs here that could provide {typeof(T).Name}."))
        .Resolve<T>();
}
