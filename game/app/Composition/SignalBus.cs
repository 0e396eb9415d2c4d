namespace Kestrune;

/// <summary>
/// Carries requests and notices between parts that do not know each other. Handlers run at once, in the order of subscribing.
/// A scene gets a bus of its own that reaches everybody; what was subscribed through it ends with the scene, but work that
/// outlives the scene can still ask for something.
/// </summary>
public sealed class SignalBus : IDisposable
{
    private readonly Dictionary<Type, List<Delegate>> _handlers;
    private readonly List<(Type Signal, Delegate Handler)> _own = [];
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

    /// <summary>For whoever only needs to know that it came.</summary>
    public void Subscribe<TSignal>(Action handler) => Add<TSignal>(handler);

    public void Unsubscribe<TSignal>(Action<TSignal> handler) => Remove<TSignal>(handler);

    public void Unsubscribe<TSignal>(Action handler) => Remove<TSignal>(handler);

    /// <summary>Whether anybody would react: a button for what does not exist is better hidden.</summary>
    public bool IsAnswered<TSignal>() => _handlers.TryGetValue(typeof(TSignal), out var handlers) && handlers.Count > 0;

    public void Fire<TSignal>() where TSignal : new() => Fire(new TSignal());

    public void Fire<TSignal>(TSignal signal)
    {
        if (!_handlers.TryGetValue(typeof(TSignal), out var handlers))
            return;

        // A copy: a handler may subscribe or leave while the signal is on its way.
        foreach (var handler in handlers.ToArray())
        {
            if (handler is Action<TSignal> takesSignal)
                takesSignal(signal);
            else
                ((Action)handler)();
        }
    }

    public void Dispose()
    {
        _disposed = true;
        foreach (var (signal, handler) in _own)
            _handlers[signal].Remove(handler);
        _own.Clear();
    }

    private void Add<TSignal>(Delegate handler)
    {
        if (_disposed)
            return;

        if (!_handlers.TryGetValue(typeof(TSignal), out var handlers))
            _handlers[typeof(TSignal)] = handlers = [];
        handlers.Add(handler);
        _own.Add((typeof(TSignal), handler));
    }

    private void Remove<TSignal>(Delegate handler)
    {
        if (_own.Remove((typeof(TSignal), handler)))
            _handlers[typeof(TSignal)].Remove(handler);
    }
}
