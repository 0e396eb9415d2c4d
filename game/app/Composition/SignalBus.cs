namespace Kestrune;

/// <summary>Carries requests and notices between parts that do not know each other. Handlers run at once, in the order of subscribing.</summary>
public sealed class SignalBus
{
    private readonly Dictionary<Type, List<Delegate>> _handlers = [];

    public void Subscribe<TSignal>(Action<TSignal> handler)
    {
        if (!_handlers.TryGetValue(typeof(TSignal), out var handlers))
            _handlers[typeof(TSignal)] = handlers = [];
        handlers.Add(handler);
    }

    public void Unsubscribe<TSignal>(Action<TSignal> handler)
    {
        if (_handlers.TryGetValue(typeof(TSignal), out var handlers))
            handlers.Remove(handler);
    }

    public void Fire<TSignal>() where TSignal : new() => Fire(new TSignal());

    public void Fire<TSignal>(TSignal signal)
    {
        if (!_handlers.TryGetValue(typeof(TSignal), out var handlers))
            return;

        // A copy: a handler may subscribe or leave while the signal is on its way.
        foreach (var handler in handlers.ToArray())
            ((Action<TSignal>)handler)(signal);
    }
}
