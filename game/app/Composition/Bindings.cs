using Autofac;

namespace Kestrune;

/// <summary>
/// What an installer puts into a container. Everything is one shared instance that exists from the start,
/// and the order of binding is the order in which the life hooks are called.
/// </summary>
public sealed class Bindings(ContainerBuilder builder)
{
    private readonly List<Type> _types = [];

    /// <summary>In the order of initialising.</summary>
    public IReadOnlyList<Type> Types => _types;

    /// <summary>Reachable as itself and under every interface it implements.</summary>
    public void Add<T>() where T : notnull
    {
        builder.RegisterType<T>().AsSelf().AsImplementedInterfaces().SingleInstance();
        _types.Add(typeof(T));
    }

    /// <summary>Something that exists already: a settings record, the clock. Who made it also ends it.</summary>
    public void Add<T>(T instance) where T : class => builder.RegisterInstance(instance).As<T>().AsImplementedInterfaces().ExternallyOwned();

    /// <summary>Made when somebody first asks for it; without life hooks.</summary>
    public void Add<T>(Func<IComponentContext, T> create) where T : class => builder.Register(create).As<T>().SingleInstance();

    /// <summary>A new one each time somebody asks; whoever asks gives what only they know.</summary>
    public void AddMany(IEnumerable<Type> types)
    {
        foreach (var type in types)
            builder.RegisterType(type).AsSelf().ExternallyOwned();
    }

    /// <summary>Moves those named in the order to the front, in that order. The others keep theirs.</summary>
    public void Arrange(IReadOnlyList<string> order)
    {
        var places = order.Select(static (name, place) => (name, place)).ToDictionary(static entry => entry.name, static entry => entry.place);
        var arranged = _types.OrderBy(type => places.GetValueOrDefault(type.Name, int.MaxValue)).ToList();
        _types.Clear();
        _types.AddRange(arranged);
    }
}
