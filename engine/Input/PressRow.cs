namespace Kestrune.Engine;

/// <summary>
/// Quick presses in a row, of a finger at one place or of a key. The player has not looked at anything that came up meanwhile, and it may cost
/// something. So a row presses only what was there when it began, however long it goes on. It ends when the player rests for a moment.
/// </summary>
/// <typeparam name="TSight">What could be pressed at one moment. It must not keep closed screens alive.</typeparam>
internal sealed class PressRow<TSight>(Clock clock)
    where TSight : class
{
    private const double RestSeconds = 0.5;

    private TSight? _sight;
    private TimeSpan _last;

    /// <summary>What could be pressed when the row began; null if the next press begins a new one.</summary>
    public TSight? Sight => (clock.SeenTime - _last).TotalSeconds < RestSeconds ? _sight : null;

    /// <param name="isPart">Whether a press that follows closely belongs to the row.</param>
    /// <param name="look">Finds what can be pressed now.</param>
    /// <returns>What could be pressed when the row of this press began.</returns>
    public TSight Press(Func<TSight> look, Predicate<TSight>? isPart = null)
    {
        if (Sight is not { } sight || isPart?.Invoke(sight) == false)
            _sight = sight = look();
        GoOn();
        return sight;
    }

    /// <summary>Begins the rest anew.</summary>
    public void GoOn() => _last = clock.SeenTime;
}
