using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Data.Settings;

/// <summary>Reads the JSON tables of the content. Each file is named after the type that it is read into.</summary>
public sealed class ContentTables(GameEnvironment environment)
{
    private static readonly string[] Folders = ["balance", "config"];

    /// <summary>If the table cannot be read, returns a record with default values so that the game still runs.</summary>
    public T Read<T>(JsonTypeInfo<T> type) where T : class, new()
    {
        try
        {
            return JsonSerializer.Deserialize(File.ReadAllBytes(FindFile(typeof(T).Name + ".json")), type) ?? new T();
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            Log.Error($"The table {typeof(T).Name} cannot be read", error);
            return new T();
        }
    }

    /// <summary>The opponents have a file of their own, which the table names.</summary>
    public LeagueData ReadLeague()
    {
        var league = Read(DataJson.Default.LeagueData);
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
