/*
 * Collects the names that the code reads and writes in saves and compares them with a checked-in
 * list, in both directions. Record types are walked through their serializer contracts, a few
 * others through plain serializer options, and preferences by storing them in a running game and
 * reading the file. A listed name that is not found fails as lost, and a found name that is not
 * listed fails as new.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Tests.Progress;

/// <summary>The names of fields, enum values and preferences are the keys of every player's saves.</summary>
public sealed class SavedNamesTests
{
    private const string ListFile = "SavedNames.txt";

    [Fact]
    public void No_name_that_old_saves_use_has_changed()
    {
        var names = FindNames();
        var listed = File.ReadAllLines(Path.Combine(Checkout.Root, "tests", "Game", "Progress", ListFile));

        var lost = string.Join("\n", listed.Except(names));
        Assert.True(lost.Length == 0, $"""
            Players' saves hold these names, but the code no longer reads them. What they stand for would be lost with the next update:

            {lost}

            Give each member its name back, however it is spelt, or add [JsonPropertyName("the old name")] to it.
            Delete a line from {ListFile} only if no player needs the value any more.
            """);

        var added = string.Join("\n", names.Except(listed));
        Assert.True(added.Length == 0, $"""
            These names are new. Add them to {ListFile}, so that a later change of them is noticed:

            {added}
            """);
    }

    private static List<string> FindNames()
    {
        // Besides sorting, the set remembers what has been visited: AddRecord descends only when a
        // name is new, which ends the recursion for types that contain themselves.
        var names = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var record in new[] { typeof(PlayerProgressData), typeof(BookProgressData), typeof(PlayerLeague) })
            AddRecord(record, names);
        // For these types just the direct members are listed, without descending into their types.
        var options = new JsonSerializerOptions { IncludeFields = true, TypeInfoResolver = new DefaultJsonTypeInfoResolver() };
        foreach (var type in new[] { typeof(SaveDataServer), typeof(SavePrefs), typeof(AccountSession) })
            names.UnionWith(options.GetTypeInfo(type).Properties.Select(member => $"{type.Name}.{member.Name}"));
        names.UnionWith(FindPreferences().Select(static key => $"preferences.{key}"));
        return [.. names];
    }

    private static void AddRecord(Type type, SortedSet<string> names)
    {
        // A nullable enum is listed like the enum itself.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum)
        {
            // The number is part of the entry, so renumbering a value is noticed just like
            // renaming it.
            names.UnionWith(Enum.GetValuesAsUnderlyingType(type).Cast<object>().Select(value => $"{type.Name}.{Enum.GetName(type, value)} = {value}"));
            return;
        }

        // For a list or dictionary, the contract names the type of its elements. The collection
        // has no members to list and leaves at the check of the kind below.
        var contract = SaveFormat.ContractOf(type);
        if (contract.ElementType is { } element)
            AddRecord(element, names);

        // The serializer writes the name of a photo's class.
        foreach (var kind in contract.PolymorphismOptions?.DerivedTypes ?? [])
        {
            if (names.Add($"{type.Name}: {kind.TypeDiscriminator}"))
                AddRecord(kind.DerivedType, names);
        }

        if (contract.Kind != JsonTypeInfoKind.Object)
            return;

        foreach (var member in contract.Properties.Where(static member => member.Get is not null))
        {
            if (names.Add($"{type.Name}.{member.Name}"))
                AddRecord(member.PropertyType, names);
        }
    }

    private static IEnumerable<string> FindPreferences()
    {
        using var game = new ProgressGame();
        foreach (var preference in new[] { typeof(PreferencesManager), typeof(PreferencesAnalytics) }.SelectMany(static type => type.GetProperties()))
        {
            // Writing each value back to itself stores its key, even where the value is still the
            // default.
            if (preference.CanWrite)
                preference.SetValue(null, preference.GetValue(null));
        }

        StorageManager.Flush();
        var stored = JsonNode.Parse(File.ReadAllText(game.PathOf(PreferenceStore.FileName)))!;
        // The keys are copied into a list before the return, because disposing the game deletes
        // the folder.
        return [.. stored.AsObject().Select(static entry => entry.Key)];
    }
}
