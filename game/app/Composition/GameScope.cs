using Autofac;

namespace Kestrune;

/// <summary>
/// A dependency-injection scope that calls its members' lifecycle hooks. There is one for the project and a child scope for each loaded scene.
/// </summary>
public sealed class GameScope : IDisposable
{
    private readonly ILifetimeScope _container;
    private readonly object[] _members;
    private readonly ITickable[] _tickables;
    private readonly ILateTickable[] _lateTickables;
    private bool _disposed;

    private GameScope(ILifetimeScope container, IReadOnlyList<Type> types)
    {
        _container = container;
        try
        {
            _members = [.. types.Select(container.Resolve)];
        }
        catch
        {
            container.Dispose();
            throw;
        }

        _tickables = [.. _members.OfType<ITickable>()];
        _lateTickables = [.. _members.OfType<ILateTickable>()];
    }

    /// <summary>In their order of initialisation.</summary>
    public IReadOnlyList<object> Members => _members;

    /// <summary>The scope's views, in drawing order.</summary>
    public IEnumerable<Node> Views => _members.OfType<Node>();

    public static GameScope Create(Action<Bindings> install)
    {
        var builder = new ContainerBuilder();
        var bindings = new Bindings(builder);
        install(bindings);
        return new(builder.Build(), bindings.Types);
    }

    public static GameScope CreateWithin(ILifetimeScope parent, Action<Bindings> install)
    {
        Bindings? bindings = null;
        var container = parent.BeginLifetimeScope(builder => install(bindings = new(builder)));
        return new(container, bindings!.Types);
    }

    public bool Has<T>() where T : notnull => _container.IsRegistered<T>();

    public T Get<T>() where T : notnull => _container.Resolve<T>();

    /// <summary>Initialises all members in registration order.</summary>
    public void Initialize() => Each<IInitializable>(_members, static member => member.Initialize());

    public void Tick() => Each<ITickable>(_tickables, static member => member.Tick());

    public void LateTick() => Each<ILateTickable>(_lateTickables, static member => member.LateTick());

    public void Dispose()
    {
        if (_disposed)
            return;

        _disposed = true;
        Each<ILateDisposable>(_members.Reverse(), static member => member.LateDispose());
        _container.Dispose();
    }

    // An exception in one member must not skip the others.
    private static void Each<THook>(IEnumerable<object> members, Action<THook> call)
    {
        foreach (var member in members.OfType<THook>())
        {
            try
            {
                call(member);
            }
            catch (Exception error)
            {
                Log.Error($"{member!.GetType().Name} failed in {typeof(THook).Name}", error);
            }
        }
    }
}
