using System.Collections.Immutable;
using System.Security.Cryptography;
using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>
/// The saves in the player's data folder: one file for each saved object, and a spare copy of it. Changes are collected
/// until <see cref="Commit"/>, which writes them all or none. Use it on the main thread; enciphering and writing run in the background.
/// </summary>
public sealed class SaveFiles(GameEnvironment environment, SaveFolder folder, FileWriter writer) : IInitializable
{
    public const string DamagedSuffix = ".bad";

    /// <summary>Written in the same commit as the save. An older copy of one file would not agree with the other files.</summary>
    public const string SpareSuffix = ".spare";

    /// <summary>By name, the plain content that was last loaded or committed; null: there is no such save.</summary>
    private readonly Dictionary<string, byte[]?> _contents = [];

    /// <summary>The names in <see cref="_contents"/> whose record is still in its initial state and has no file.</summary>
    private readonly HashSet<string> _unchanged = [];

    /// <summary>By name, the saves for the next commit. They are serialized only then, with all changes of the frame.</summary>
    private readonly Dictionary<string, (Func<byte[]> Serialize, Form Form)> _requested = [];

    /// <summary>By file name, the next commit; null deletes the file.</summary>
    private Dictionary<string, Func<byte[]>?> _changes = [];

    /// <summary>By file name, what the last commit has left on the disk.</summary>
    private ImmutableDictionary<string, Func<byte[]>> _stored = folder.Names
        .SelectMany(static name => new[] { name, name + SpareSuffix })
        .Select(file => (File: file, Bytes: folder.Read(file)))
        .Where(static file => file.Bytes is not null)
        .ToImmutableDictionary(static file => file.File, static file => new Func<byte[]>(() => file.Bytes!));

    private enum Form
    {
        /// <summary>Enciphered, with a spare copy.</summary>
        Record,

        /// <summary>Plain, with a spare copy.</summary>
        Text,

        /// <summary>Plain, without a spare copy.</summary>
        Bytes,
    }

    /// <summary>The worst damage found in this run that the player has not been told about yet.</summary>
    public SaveDamage UntoldDamage { get; set; }

    /// <summary>A record (not the preferences) was reset in this run because of damage.</summary>
    public bool HasLostRecord { get; private set; }

    public void Initialize() => Task.Run(SaveFormat.WarmUp);

    /// <summary>The next commit writes the object as it is then, unless that is saved already.</summary>
    public void Save(object value, string name)
    {
        if (IsWritable(name, value.GetType()))
            _requested[name] = (() => SaveFormat.Write(value), Form.Record);
    }

    /// <summary>For a new record that needs no file until it differs from this state.</summary>
    public void SaveOnlyIfChanged(object value, string name)
    {
        if (!SaveName.IsFor(name, value.GetType()))
            return;

        _contents[name] = SaveFormat.Write(value);
        _unchanged.Add(name);
    }

    /// <summary>Null when there is no such save, or when it and its spare copy are damaged.</summary>
    public T? Load<T>(string name) where T : class =>
        SaveName.IsFor(name, typeof(T)) ? Load(name, Form.Record, static plain => SaveFormat.Read<T>(plain)) : null;

    /// <summary>The serialized record; null when there is none. The bytes are never changed, so other threads may read them.</summary>
    public byte[]? LoadPlain<T>(string name) where T : class
    {
        if (TryGetLatest(name, out var plain))
            return plain;

        Load<T>(name);
        return _contents.GetValueOrDefault(name);
    }

    public void SavePreferences(Func<byte[]> serialize) => _requested[PreferenceStore.FileName] = (serialize, Form.Text);

    /// <param name="parse">Throws <see cref="JsonException"/> or <see cref="InvalidDataException"/> for damaged content.</param>
    public T? LoadPreferences<T>(Func<byte[], T> parse) where T : class => Load(PreferenceStore.FileName, Form.Text, parse);

    public void SaveBytes(string name, byte[] bytes)
    {
        if (IsWritable(name, typeof(byte[])))
            _requested[name] = (() => bytes, Form.Bytes);
    }

    /// <exception cref="SaveUnreadableException">The file exists but cannot be read now.</exception>
    public byte[]? LoadBytes(string name) =>
        !SaveName.IsFor(name, typeof(byte[])) ? null : TryGetLatest(name, out var bytes) ? bytes : _contents[name] = folder.Read(name);

    /// <summary>The next commit deletes the save with its spare and damaged copies.</summary>
    public void Remove(string name)
    {
        if (!SaveName.IsSafe(name))
            return;

        _requested.Remove(name);
        _contents[name] = null;
        foreach (var suffix in new[] { "", SpareSuffix, DamagedSuffix })
            _changes[name + suffix] = null;
    }

    /// <summary>Deletes these saves, the preferences and the journal at once, and drops everything that is not written yet.</summary>
    public void RemoveAll(IEnumerable<string> saves)
    {
        writer.Abandon(environment.DataFolder);
        string[] names = [FileCommit.JournalName, PreferenceStore.FileName, .. saves.Where(SaveName.IsSafe)];
        _requested.Clear();
        _changes.Clear();
        _stored = _stored.Clear();
        foreach (var name in names)
            _contents[name] = null;

        foreach (var path in names.SelectMany(FilesOf).Select(file => Path.Combine(environment.DataFolder, file)).Where(File.Exists))
        {
            try
            {
                BusyFile.Retry(() => File.Delete(path), writer.Patience);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error("A save could not be deleted", error);
            }
        }
    }

    /// <summary>The names of all saves that hold a book's progress, also of books that are no longer in the content.</summary>
    public List<string> FindBooks() =>
        [.. folder.Names.Union(_contents.Keys).Except(_unchanged).Union(_requested.Keys).Where(name => SaveName.IsFor(name, typeof(BookProgressData)) && IsBook(name))];

    /// <summary>Hands everything that was saved or removed since the last call to the writer, as one commit.</summary>
    public void Commit()
    {
        if (_requested.Count == 0 && _changes.Count == 0)
            return;

        // Serialized first: if one record throws, nothing is committed and all of them stay requested.
        var saves = _requested.Select(static save => (Name: save.Key, Plain: save.Value.Serialize(), save.Value.Form)).ToList();
        _requested.Clear();
        foreach (var (name, plain, form) in saves)
        {
            if (_contents.GetValueOrDefault(name)?.AsSpan().SequenceEqual(plain) != true)
                Change(name, plain, form);
        }

        if (_changes.Count == 0)
            return;

        var deleted = _changes.Where(static change => change.Value is null).Select(static change => change.Key);
        var stored = _stored = _stored.RemoveRange(deleted).SetItems(_changes.Where(static change => change.Value is not null)!);
        writer.Commit(environment.DataFolder, _changes, () => FindVanished(stored));
        _changes = [];
    }

    /// <summary>Commits and waits for the disk.</summary>
    public void Flush()
    {
        Commit();
        writer.Flush();
    }

    /// <summary>The data folder, or a part of it, may be deleted while the game runs. Called on the background thread.</summary>
    private IEnumerable<KeyValuePair<string, Func<byte[]>>> FindVanished(ImmutableDictionary<string, Func<byte[]>> stored)
    {
        folder.Cipher.StoreKey();
        return stored.Where(file => !File.Exists(Path.Combine(environment.DataFolder, file.Key)));
    }

    /// <summary>The names of all files that a save can have.</summary>
    private static IEnumerable<string> FilesOf(string name) =>
        new[] { name, name + SpareSuffix, name + DamagedSuffix }.SelectMany(static file => new[] { file, file + AtomicFile.TemporarySuffix });

    private static bool IsWritable(string name, Type type)
    {
        if (SaveName.IsFor(name, type))
            return true;

        Log.Error($"Nothing of the kind {type.Name} is saved under the name '{name}'");
        return false;
    }

    private bool IsBook(string name) => TryGetLatest(name, out var plain)
        ? plain is not null && SaveFormat.IsIntact(plain, typeof(BookProgressData))
        : new[] { name, name + SpareSuffix }.Any(file =>
            Decode(file, folder.Read(file), Form.Record, static bytes => SaveFormat.Read<BookProgressData>(bytes)) is not null);

    private bool TryGetLatest(string name, out byte[]? plain)
    {
        if (!_requested.TryGetValue(name, out var save))
            return _contents.TryGetValue(name, out plain);

        plain = save.Serialize();
        return true;
    }

    private void Change(string name, byte[] plain, Form form)
    {
        _contents[name] = plain;
        _unchanged.Remove(name);
        _changes[name] = form == Form.Record ? () => folder.Cipher.Encipher(plain) : () => plain;
        if (form != Form.Bytes)
            _changes[name + SpareSuffix] = _changes[name];
    }

    private T? Load<T>(string name, Form form, Func<byte[], T> parse) where T : class
    {
        if (TryGetLatest(name, out var latest))
            return latest is null ? null : parse(latest);

        var (stored, spare) = (folder.Read(name), folder.Read(name + SpareSuffix));
        _contents[name] = null;
        if (stored is null && spare is null)
            return null;

        if (Decode(name, stored, form, parse) is var (value, plain))
        {
            _contents[name] = plain;
            if (spare is null || !spare.AsSpan().SequenceEqual(stored))
                Change(name, plain, form);
            return value;
        }

        // The damaged file is set aside by the commit that repairs it, not here, so that the game still starts in a read-only folder.
        if (stored is not null)
            _changes[name + DamagedSuffix] = () => stored;

        if (Decode(name + SpareSuffix, spare, form, parse) is var (spareValue, sparePlain))
        {
            Log.Warning($"The save '{name}' was restored from its spare copy");
            UntoldDamage = UntoldDamage == SaveDamage.Lost ? SaveDamage.Lost : SaveDamage.Restored;
            Change(name, sparePlain, form);
            return spareValue;
        }

        Log.Error($"The save '{name}' cannot be read and has no good copy; it is kept as '{name}{DamagedSuffix}'");
        UntoldDamage = SaveDamage.Lost;
        HasLostRecord |= form == Form.Record;
        _changes[name + DamagedSuffix] = () => stored ?? spare!;
        _changes[name] = _changes[name + SpareSuffix] = null;
        return null;
    }

    private (T Value, byte[] Plain)? Decode<T>(string file, byte[]? stored, Form form, Func<byte[], T> parse)
    {
        if (stored is null)
            return null;

        try
        {
            var plain = form == Form.Record ? folder.Cipher.Decipher(stored) : stored;
            return (parse(plain), plain);
        }
        catch (Exception error) when (error is CryptographicException or InvalidDataException or JsonException)
        {
            Log.Warning($"'{file}' is damaged: {error.Message}");
            return null;
        }
    }
}
