using System.Collections.Concurrent;
using System.Reflection;

namespace Kestrune.Engine;

/// <summary>Knows which kinds of nodes want an update, so that the thousands that do not are never visited.</summary>
internal static class UpdateOverrides
{
    private static readonly ConcurrentDictionary<Type, bool> Known = new();

    public static bool Has(Node node) => Known.GetOrAdd(node.GetType(), static type =>
        type.GetMethod("OnUpdate", BindingFlags.Instance | BindingFlags.NonPublic, [typeof(float)])!.DeclaringType != typeof(Node));
}
