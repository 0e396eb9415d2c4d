using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Testing;

/// <summary>Finds event handlers that a closed view or scene has left on a service. They keep it in memory and answer events for it.</summary>
internal static class ForgottenHandlers
{
    private const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Events = new();

    /// <summary>Call it when all scenes and popups are closed: what then still listens, and is no service itself, was forgotten.</summary>
    public static IEnumerable<string> Find(IReadOnlyCollection<object> services) =>
        from service in services
        from field in Events.GetOrAdd(service.GetType(), FindEvents)
        from handler in (field.GetValue(service) as Delegate)?.GetInvocationList() ?? []
        let owner = OwnerOf(handler.Target)
        where owner is not null && IsGameCode(owner) && !services.Contains(owner) && !IsReleasedLater(owner)
        select $"{owner.GetType().Name} still handles {service.GetType().Name}.{field.Name}";

    private static FieldInfo[] FindEvents(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
            fields.AddRange(level.GetEvents(Fields).Select(found => level.GetField(found.Name, Fields)).OfType<FieldInfo>());
        return [.. fields];
    }

    /// <summary>A lambda's target is an object of the compiler's that may hold the real one.</summary>
    private static object? OwnerOf(object? target)
    {
        while (target is not null && target.GetType().IsDefined(typeof(CompilerGeneratedAttribute)))
            target = target.GetType().GetFields(Fields).FirstOrDefault(static field => field.Name.EndsWith("__this", StringComparison.Ordinal))?.GetValue(target);
        return target;
    }

    /// <summary>The play loop releases a story action's controller in the next frame, which a closing game no longer has.</summary>
    private static bool IsReleasedLater(object owner) => owner is BaseChatActionController;

    private static bool IsGameCode(object owner) => owner.GetType().Assembly == typeof(KestruneGame).Assembly;
}
