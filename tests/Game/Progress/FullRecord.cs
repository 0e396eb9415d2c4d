/*
 * Builds, compares and empties records by reflection, so tests of saving cover a newly added field
 * without being changed. Create fills a type recursively with numbered values, AssertEqual walks
 * two records in step and reports the path of the first difference, and ClearOneByOne takes a
 * filled record apart in small steps. All three find their way through Members, so what it leaves
 * out is neither filled, compared nor cleared.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Tests.Progress;

/// <summary>Records in which no field has its default, so that a field that gets lost on the way is noticed.</summary>
internal static class FullRecord
{
    /// <param name="times">The kind of all times; null alternates between local and UTC.</param>
    public static T Create<T>(DateTimeKind? times = null) => (T)Create(typeof(T), new Counter { Times = times })!;

    public static void AssertEqual(object? expected, object? actual) => AssertEqual(expected, actual, "");

    /// <summary>Clears a full record one value at a time, innermost first, and yields the path of each change.</summary>
    public static IEnumerable<string> ClearOneByOne(object record, string path)
    {
        // This is an iterator: each change happens only when the caller asks for the next path,
        // and the caller can examine the record between two changes. It expects a record from
        // Create, because a null member or an empty list would make it throw.
        if (record is ICollection items)
        {
            // A dictionary is walked by its values, since its key-value pairs are value types and
            // would be skipped. The collection itself is changed only after the loop, as a change
            // during it would invalidate the enumerator.
            foreach (var item in (record as IDictionary)?.Values ?? items)
            {
                foreach (var inner in ClearOneByOne(item, path + "[]"))
                    yield return inner;
            }

            (record as IList)?.RemoveAt(0);
            (record as IDictionary)?.Clear();
            // One of the two lines above has acted: a list has lost its first item, or a
            // dictionary all entries.
            yield return path + ".Count";
        }
        else if (record is not (string or ValueType))
        {
            foreach (var member in Members(record.GetType()))
            {
                // The inside comes first, because it is out of reach once the member is null.
                foreach (var inner in ClearOneByOne(member.Get(record)!, $"{path}.{member.Name}"))
                    yield return inner;

                var before = member.Get(record);
                // Reflection turns null into the default of a value type, so an int becomes 0 and
                // a bool false.
                member.Set(record, null);
                // A member that still has its old value, for example because its setter replaces
                // null, is not reported as a change.
                if (!Equals(before, member.Get(record)))
                    yield return $"{path}.{member.Name}";
            }
        }
    }

    private static object? Create(Type type, Counter counter)
    {
        // Without this, a nullable member would match none of the cases for simple types below.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Every call takes a number, also those for lists and records, so numbers, texts and times
        // differ from each other and a mix-up of two fields shows.
        var number = ++counter.Value;
        if (type == typeof(int) || type == typeof(long) || type == typeof(float))
            return Convert.ChangeType(number, type);
        if (type == typeof(bool))
            return true;
        // The quotes and the heart have to survive escaping and encoding.
        if (type == typeof(string))
            return $"text \"{number}\" ♥";
        // Number 6 gives a UTC time and 7 a local one, unless the kind is fixed. The added ticks
        // of 100 ns reveal a loss of precision.
        if (type == typeof(DateTime))
            return new DateTime(2026, 3, 1, 10, 0, 0, counter.Times ?? (number % 2 == 0 ? DateTimeKind.Utc : DateTimeKind.Local)).AddTicks(number);
        if (type == typeof(JsonElement))
            return JsonSerializer.SerializeToElement(number);
        // GetValues sorts by value, so this is the highest member and not the default, provided
        // the enum has one above zero.
        if (type.IsEnum)
            return Enum.GetValues(type).Cast<object>().Last();
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            // Two different items make a changed order visible.
            list.Add(Create(type.GenericTypeArguments[0], counter));
            list.Add(Create(type.GenericTypeArguments[0], counter));
            return list;
        }

        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        {
            var dictionary = (IDictionary)Activator.CreateInstance(type)!;
            dictionary.Add(Create(type.GenericTypeArguments[0], counter)!, Create(type.GenericTypeArguments[1], counter));
            return dictionary;
        }

        // Needs a parameterless constructor, and a type that does not contain itself, or the
        // recursion would not end.
        var record = Activator.CreateInstance(type)!;
        foreach (var member in Members(type))
            member.Set(record, Create(member.Type, counter));
        return record;
    }

    private static void AssertEqual(object? expected, object? actual, string path)
    {
        // Boxed values are equal only if their types match too, so an int 5 that became a long 5
        // fails. A null on one side only also fails here.
        if (expected is null || actual is null || expected is string || expected.GetType().IsPrimitive || expected.GetType().IsEnum)
        {
            Assert.True(Equals(expected, actual), $"{path}: {expected} became {actual}");
        }
        else if (expected is DateTime time)
        {
            // The == of DateTime compares ticks and ignores the kind, which is therefore checked
            // separately.
            Assert.True(actual is DateTime other && other == time && other.Kind == time.Kind, $"{path}: {time:o} became {actual:o}");
        }
        else if (expected is IDictionary dictionary)
        {
            var others = (IDictionary)actual;
            Assert.True(dictionary.Count == others.Count, $"{path}: {dictionary.Count} entries became {others.Count}");
            // With equal counts it is enough to look up the expected keys. A missing key yields
            // null and fails against any value that is not null.
            foreach (DictionaryEntry entry in dictionary)
                AssertEqual(entry.Value, others[entry.Key], $"{path}[{entry.Key}]");
        }
        else if (expected is IList list)
        {
            var others = (IList)actual;
            Assert.True(list.Count == others.Count, $"{path}: {list.Count} items became {others.Count}");
            for (var i = 0; i < list.Count; i++)
                AssertEqual(list[i], others[i], $"{path}[{i}]");
        }
        else
        {
            Assert.True(expected.GetType() == actual.GetType(), $"{path}: {expected.GetType().Name} became {actual.GetType().Name}");
            foreach (var member in Members(expected.GetType()))
                AssertEqual(member.Get(expected), member.Get(actual), $"{path}.{member.Name}");
        }
    }

    /// <summary>The saved members of a record, without attached objects and computed properties.</summary>
    private static IEnumerable<Member> Members(Type type)
    {
        foreach (var field in type.GetFields())
        {
            if (!field.IsStatic && field.GetCustomAttribute<JsonIgnoreAttribute>() is null)
                yield return new(field.Name, field.FieldType, field.GetValue, field.SetValue);
        }

        foreach (var property in type.GetProperties())
        {
            if (property.CanWrite && property.GetCustomAttribute<JsonIgnoreAttribute>() is null)
                yield return new(property.Name, property.PropertyType, property.GetValue, property.SetValue);
        }
    }

    /// <summary>
    /// Gives fields and properties one shape, so the walks above need not tell them apart.
    /// </summary>
    private sealed record Member(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set);

    /// <summary>
    /// A class, so that the whole recursion advances one shared number.
    /// </summary>
    private sealed class Counter
    {
        public int Value { get; set; }

        public DateTimeKind? Times { get; init; }
    }
}
