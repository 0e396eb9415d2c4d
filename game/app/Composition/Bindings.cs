using Autofac;

namespace Kestrune;

/// <summary>
/// The registrations of one container. A class bound with <see cref="Add{T}()"/> is a singleton that is created with the container.
/// Lifecycle hooks are called in the order of binding, unless <see cref="StartFirst"/> or <see cref="StartAfter"/> changes it.
/// </summary>
public sealed class Bindings(ContainerBuilder builder)
{
    private readonly List<Type> _types = [];
    private readonly List<Type> _first = [];
    private readonly List<(Type Type, Type Earlier)> _followers = [];
    private readonly HashSet<Type> _removed = [];

    /// <summary>The eager singletons, in initialisation order.</summary>
    /// <exception cref="InvalidOperationException">The start order or a removal names a class that is not bound.</exception>
    public IReadOnlyList<Type> Types
    {
        get
        {
            var named = _first.Concat(_removed).Concat(_followers.SelectMany(static pair => new[] { pair.Type, pair.Earlier }));
            if (named.Except(_types).FirstOrDefault() is { } unbound)
                throw new InvalidOperationException($"{unbound.Name} is ordered or removed, but it is not bound in this container.");

            var types = _first.Union(_types).ToList();
            foreach (var (type, earlier) in _followers)
            {
                types.Remove(type);
                types.Insert(types.IndexOf(earlier) + 1, type);
            }

            return [.. types.Except(_removed)];
        }
    }

    /// <summary>An eager singleton, resolvable as itself and as every interface it implements. A node becomes a view of its scene.</summary>
    public void Add<T>() where T : notnull
    {
        builder.RegisterType<T>().AsSelf().AsImplementedInterfaces().SingleInstance().OnlyIf(_ => !_removed.Contains(typeof(T)));
        _types.Add(typeof(T));
    }

    /// <summary>An existing instance, such as the clock. The container does not dispose it.</summary>
    public void Add<T>(T instance) where T : class => builder.RegisterInstance(instance).As<T>().AsImplementedInterfaces().ExternallyOwned();

    /// <summary>A lazy singleton made by a factory. It gets no lifecycle hooks.</summary>
    public void Add<T>(Func<IComponentContext, T> create) where T : class => builder.Register(create).As<T>().SingleInstance();

    /// <inheritdoc cref="Add{T}(Func{IComponentContext, T})"/>
    public void Add(Type type, Func<IComponentContext, object> create) => builder.Register(create).As(type).SingleInstance();

    /// <summary>A lazy singleton made by its constructor. It gets no lifecycle hooks.</summary>
    public void AddLazy<T>() where T : notnull => builder.RegisterType<T>().AsSelf().SingleInstance();

    /// <summary>Transient: a new instance for each request. The caller passes the extra constructor arguments.</summary>
    public void AddMany(IEnumerable<Type> types)
    {
        foreach (var type in types)
            builder.RegisterType(type).AsSelf().ExternallyOwned();
    }

    /// <summary>Takes back an <see cref="Add{T}()"/>, for a feature that replaces the class.</summary>
    public void Remove<T>() => _removed.Add(typeof(T));

    /// <summary>These classes start before all others, in this order.</summary>
    public void StartFirst(IEnumerable<Type> order) => _first.AddRange(order);

    /// <summary>Moves <typeparamref name="T"/> directly behind <typeparamref name="TEarlier"/> in the start order.</summary>
    public void StartAfter<T, TEarlier>() => _followers.Add((typeof(T), typeof(TEarlier)));
}
