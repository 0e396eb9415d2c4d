namespace Kestrune;

/// <summary>
/// A publish/subscribe bus. Handlers run synchronously in subscription order. Each scene gets a child bus: it shares all handlers, and its own
/// subscriptions end with the scene. It can still fire after that.
/// </summary>
public sealed class SignalBus : IDisposable
{
    private readonly Dictionary<Type, List<Subscription>> _handlers;
    private readonly List<Subscription> _own = [];
    private bool _disposed;

    public SignalBus()
    {
        _handlers = [];
    }

    private SignalBus(SignalBus parent)
    {
        _handlers = parent._handlers;
    }

    public SignalBus CreateChild() => new(this);

    public void Subscribe<TSignal>(Action<TSignal> handler) => Add<TSignal>(handler);

    /// <summary>Subscribes a handler that does not need the payload.</summary>
    public void Subscribe<TSignal>(Action handler) => Add<TSignal>(handler);

    public void Unsubscribe<TSignal>(Action<TSignal> handler) => Remove<TSignal>(handler);

    public void Unsubscribe<TSignal>(Action handler) => Remove<TSignal>(handler);

    /// <summary>True if the signal has a subscriber. Used to hide buttons of features that are not bound.</summary>
    public bool IsAnswered<TSignal>() => _handlers.TryGetValue(typeof(TSignal), out var handlers) && handlers.Count > 0;

    public void Fire<TSignal>() where TSignal : new() => Fire(new TSignal());

    public void Fire<TSignal>(TSignal signal)
    {
        if (!_handlers.TryGetValue(typeof(TSignal), out var handlers))
            return;

        // A copy: a handler may subscribe, unsubscribe or drop a whole scene while the signal is being delivered.
        foreach (var subscription in handlers.ToArray())
        {
            if (subscription.Ended)
                continue;

            if (subscription.Handler is Action<TSignal> takesSignal)
                takesSignal(signal);
            else
                ((Action)subscription.Handler)();
        }
    }

    public void Dispose()
    {
        _disposed = true;
        foreach (var subscription in _own.ToArray())
            End(subscription);
    }

    private void Add<TSignal>(Delegate handler)
    {
        if (_disposed)
            return;

        if (!_handlers.TryGetValue(typeof(TSignal), out var handlers))
            _handlers[typeof(TSignal)] = handlers = [];
        var subscription = new Subscription(typeof(TSignal), handler);
        handlers.Add(subscription);
        _own.Add(subscription);
    }

    private void Remove<TSignal>(Delegate handler)
    {
        if (_own.Find(own => own.Signal == typeof(TSignal) && own.Handler.Equals(handler)) is { } subscription)
            End(subscription);
    }

    private void End(Subscription subscription)
    {
        subscription.Ended = true;
        _own.Remove(subscription);
        _handlers[subscription.Signal].Remove(subscription);
    }

    private sealed class Subscription(Type signal, Delegate handler)
    {
        public Type Signal => signal;

        public Delegate Handler => handler;

        public bool Ended { get; set; }
    }
}
