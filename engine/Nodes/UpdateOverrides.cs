using System.Collections.Concurrent;
using System.Reflection;

namespace Kestrune.Engine;

/// <summary>Caches which node types override OnUpdate, so that all other nodes are skipped in the update pass.</summary>
internal static class UpdateOverrides
{
    private static readonly ConcurrentDictionary<Type, bool> Known = new();

    public static bool Has(Node node) => Known.GetOrAdd(node.GetType(), static type =>
        type.GetMethod("OnUpdate", BindingFlags.Instance | BindingFlags.NonPublic, [typeof(float)])!.DeclaringType != typeof(Node));
}
