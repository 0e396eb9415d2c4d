using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Kestrune.AuthoredAssets;

namespace Kestrune.Data.Settings;

/// <summary>
/// Reads the JSON tables of the content. Each file is named after its class. A new table needs only that class, in this namespace: then any constructor
/// can ask for it.
/// </summary>
public sealed class ContentTables(GameEnvironment environment)
{
    private static readonly string[] Folders = ["balance", "config"];

    /// <summary>For the tables that <see cref="DataJson"/> does not list.</summary>
    private static readonly Lazy<JsonSerializerOptions> Reflection = new(static () => new(DataJson.Default.Options)
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
        Converters = { new JsonStringEnumConverter() },
    });

    /// <summary>The classes that a table can be read into.</summary>
    public static IEnumerable<Type> Types => typeof(ContentTables).Assembly.GetTypes()
        .Where(static type => type is { IsClass: true, IsAbstract: false, IsNested: false } && type.Namespace == typeof(ContentTables).Namespace)
        .Where(static type => type.GetConstructor([]) is not null)
        .Append(typeof(ChatActionScriptList));

    public T Read<T>() where T : class, new() => (T)Read(typeof(T));

    /// <summary>If the table cannot be read, returns a record with default values so that the game still runs.</summary>
    public object Read(Type type)
    {
        try
        {
            var json = DataJson.Default.GetTypeInfo(type) ?? Reflection.Value.GetTypeInfo(type);
            return JsonSerializer.Deserialize(File.ReadAllBytes(FindFile(type.Name + ".json")), json) ?? Activator.CreateInstance(type)!;
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            Log.Error($"The table {type.Name} cannot be read", error);
            return Activator.CreateInstance(type)!;
        }
    }

    /// <summary>The opponents have a file of their own, which the table names.</summary>
    public LeagueData ReadLeague()
    {
        var league = Read<LeagueData>();
        try
        {
            league.BotsLeague = File.ReadAllText(FindFile(league.BotsLeague));
        }
        catch (IOException error)
        {
            Log.Error("The league has no opponents", error);
            league.BotsLeague = "[]";
        }

        return league;
    }

    /// <summary>For authors' tools; the game itself never writes its content.</summary>
    public static void Write(string file, ProfilesAsset profiles) =>
        File.WriteAllBytes(file, JsonSerializer.SerializeToUtf8Bytes(profiles, DataJson.Default.ProfilesAsset));

    private string FindFile(string name) => Folders
        .Select(folder => Path.Combine(environment.ContentFolder, folder, name))
        .FirstOrDefault(File.Exists) ?? throw new FileNotFoundException($"There is no {name}.");
}
