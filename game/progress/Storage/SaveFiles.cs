using System.Security.Cryptography;
using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>
/// One enciphered file for each saved object, in the player's data folder. The object is taken down on the calling
/// thread, so that the game can go on changing it; enciphering and writing happen beside the game.
/// </summary>
public sealed class SaveFiles(GameEnvironment environment, FileWriter writer) : IInitializable
{
    public const string DamagedSuffix = ".bad";
    private const int LargestBookBytes = 10_000_000;

    private readonly SaveCipher _cipher = new(environment.DataFolder);

    /// <summary>Something that the player had is missing since this start.</summary>
    public bool HasFoundDamage { get; private set; }

    public void Initialize() => Task.Run(SaveFormat.Practise);

    public void Save(object value, string name)
    {
        if (!IsWritable(name, value.GetType()))
            return;

        var plain = SaveFormat.Write(value);
        writer.Write(PathOf(name), () => _cipher.Encipher(plain));
    }

    /// <summary>None when there is no such save. One that cannot be read is moved aside, so that the next save does not destroy it.</summary>
    public T? Load<T>(string name) where T : class
    {
        if (FindFile(name, typeof(T)) is not { } path)
            return null;

        try
        {
            return SaveFormat.Read<T>(_cipher.Decipher(File.ReadAllBytes(path)));
        }
        catch (Exception error)
        {
            Log.Error($"The save '{name}' cannot be read; it is kept as '{name}{DamagedSuffix}'", error);
            File.Move(path, path + DamagedSuffix, overwrite: true);
            HasFoundDamage = true;
            return null;
        }
    }

    public void SaveBytes(string name, byte[] bytes)
    {
        if (IsWritable(name, typeof(byte[])))
            writer.Write(PathOf(name), () => bytes);
    }

    public byte[]? LoadBytes(string name) => FindFile(name, typeof(byte[])) is { } path ? File.ReadAllBytes(path) : null;

    public void Remove(string name)
    {
        if (!SaveName.IsSafe(name))
            return;

        writer.Abandon(path => path == PathOf(name));
        foreach (var suffix in new[] { "", AtomicFile.TemporarySuffix, DamagedSuffix })
            File.Delete(PathOf(name) + suffix);
    }

    /// <summary>The names of all files that hold a book's progress, also of books that are no longer in the content.</summary>
    public List<string> FindBooks()
    {
        writer.Flush();
        return Directory.Exists(environment.DataFolder)
            ? [.. new DirectoryInfo(environment.DataFolder).GetFiles().Where(IsBook).Select(static file => file.Name)]
            : [];
    }

    /// <summary>Returns when everything saved so far is on the disk.</summary>
    public void Flush() => writer.Flush();

    private bool IsBook(FileInfo file)
    {
        if (!SaveName.IsFor(file.Name, typeof(BookProgressData)) || file.Length is 0 or > LargestBookBytes)
            return false;

        try
        {
            SaveFormat.Read<BookProgressData>(_cipher.Decipher(File.ReadAllBytes(file.FullName)));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException or InvalidDataException or JsonException)
        {
            return false;
        }
    }

    private static bool IsWritable(string name, Type type)
    {
        if (SaveName.IsFor(name, type))
            return true;

        Log.Error($"Nothing of the kind {type.Name} is saved under the name '{name}'");
        return false;
    }

    private string? FindFile(string name, Type type)
    {
        if (!SaveName.IsFor(name, type))
            return null;

        var path = PathOf(name);
        writer.Flush(path);
        return File.Exists(path) ? path : null;
    }

    private string PathOf(string name) => Path.Combine(environment.DataFolder, name);
}
