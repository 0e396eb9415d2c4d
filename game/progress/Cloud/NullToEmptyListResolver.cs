using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Manager;

/// <summary>Reads and writes a null list property as an empty list. Fields keep their null; their records repair them.</summary>
internal sealed class NullToEmptyListResolver : DefaultJsonTypeInfoResolver
{
    public override JsonTypeInfo GetTypeInfo(Type type, JsonSerializerOptions options)
    {
        var contract = base.GetTypeInfo(type, options);
        foreach (var property in contract.Properties.Where(IsListProperty))
        {
            var provider = new EmptyListValueProvider(property.PropertyType, property.Get!, property.Set!);
            (property.Get, property.Set) = (provider.GetValue, provider.SetValue);
        }

        return contract;
    }

    private static bool IsListProperty(JsonPropertyInfo property) =>
        property is { Get: not null, Set: not null, AttributeProvider: PropertyInfo, PropertyType.IsGenericType: true }
        && property.PropertyType.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>Creates a new list each time: a shared one would link the records that receive it.</summary>
    private sealed class EmptyListValueProvider(Type listType, Func<object, object?> get, Action<object, object?> set)
    {
        public object? GetValue(object owner) => get(owner) ?? Activator.CreateInstance(listType);

        public void SetValue(object owner, object? value) => set(owner, value ?? Activator.CreateInstance(listType));
    }
}
