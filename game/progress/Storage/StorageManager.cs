using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>
/// The saves of the running game, by bare name: letters, digits, "_" and "-".
/// What is saved or removed here is part of the commit at the end of this frame; <see cref="Flush"/> waits for the disk.
/// </summary>
public static class StorageManager
{
    private const string PlainFilesKey = "PlainSaveFiles";

    private static SaveFiles Files => RunningGame.Get<SaveFiles>();

    /// <summary>The names of the files saved without the cipher, such as the player's pictures. Their content does not tell them from foreign files.</summary>
    public static List<string> PlainFiles => PreferencesWrapper.GetStringList(PlainFilesKey);

    /// <summary>A record and its spare copy were both damaged, and the record was reset in this run.</summary>
    public static bool HasFoundDamage => Files.HasLostRecord;

    public static void SerializeCrypt(object value, string name) => Files.Save(value, name);

    /// <summary>Null when there is no such save, or when it and its spare copy are damaged.</summary>
    public static T? DeserializeCrypt<T>(string name) where T : class => Files.Load<T>(name);

    /// <summary>Saves unencrypted, for inspection. The names of the game's own saves are reserved.</summary>
    public static void Serialize(object value, string name) => SaveFileData(name, SaveFormat.Write(value));

    /// <inheritdoc cref="DeserializeCrypt"/>
    public static T? Deserialize<T>(string name) where T : class
    {
        try
        {
            return Files.LoadBytes(name) is { } bytes ? SaveFormat.Read<T>(bytes) : null;
        }
        catch (Exception error) when (error is InvalidDataException or JsonException)
        {
            Log.Error($"'{name}' cannot be read", error);
            return null;
        }
    }

    public static void SaveFileData(string name, byte[] bytes)
    {
        Files.SaveBytes(name, bytes);
        if (SaveName.IsFor(name, typeof(byte[])))
            PreferencesWrapper.SetStringList(PlainFilesKey, PlainFiles.Union([name]));
    }

    public static byte[]? ReadFileData(string name) => Files.LoadBytes(name);

    public static void RemoveData(string name) => Files.Remove(name);

    /// <summary>Saves an authoring download in a folder beside the saves.</summary>
    /// <returns>The path of the file. An earlier one of that name is replaced.</returns>
    public static string SaveToDiskEditor(byte[] bytes, string fileName, string directoryName)
    {
        var path = new FetchedFiles(RunningGame.Get<GameEnvironment>().DataFolder, directoryName).PathOf(fileName);
        AtomicFile.Write(path, bytes);
        return path;
    }

    /// <inheritdoc cref="SaveFiles.FindBooks"/>
    public static List<string> FindBooks() => Files.FindBooks();

    /// <summary>Commits now and waits for the disk. Features do not need it, and should not split a frame's changes with it.</summary>
    public static void Flush() => RunningGame.Get<AutoSave>().Flush();
}
