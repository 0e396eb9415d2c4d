using Kestrune.Compiler;

namespace Kestrune.Manager;

/// <summary>
/// The saves as the last complete commit left them. They are all read at the start, so a file that is busy or forbidden stops
/// the start and never an action in the middle of the game. Writes nothing.
/// </summary>
public sealed class SaveFolder
{
    private readonly string _folder;
    private readonly Dictionary<string, string?> _unfinished;
    private readonly Dictionary<string, byte[]?> _files = [];

    /// <exception cref="SaveUnreadableException">A save or its key cannot be read now.</exception>
    public SaveFolder(string folder)
    {
        _folder = folder;
        _unfinished = FileCommit.ReadUnfinished(folder);
        var books = ListFiles().Concat(_unfinished.Keys)
            .Select(static file => file.Split('.')[0])
            .Where(static name => name.StartsWith(BookCompiler.IdPrefix, StringComparison.Ordinal) && SaveName.IsSafe(name));
        Names = [ProgressManager.PlayerProgressFilename, ProgressManager.LeagueBotsFilename, PreferenceStore.FileName, .. books.Distinct()];
        Cipher = new(folder, [.. Names.SelectMany(name => new[] { Read(name), Read(name + SaveFiles.SpareSuffix) }).OfType<byte[]>()]);
    }

    /// <summary>The player's record, the roster, the preferences, and every book that has left a file.</summary>
    public IReadOnlyList<string> Names { get; }

    public SaveCipher Cipher { get; }

    /// <summary>Null when there is no such file. Other files than those of <see cref="Names"/> are read at the first call.</summary>
    public byte[]? Read(string file)
    {
        if (!_files.TryGetValue(file, out var bytes))
            _files[file] = bytes = ReadCommitted(file);
        return bytes;
    }

    private byte[]? ReadCommitted(string file)
    {
        var path = Path.Combine(_folder, file);
        if (!_unfinished.TryGetValue(file, out var temporary))
            return SaveUnreadableException.ReadOrThrow(path);

        // This run's first commit may have renamed it by now.
        return temporary is null ? null : SaveUnreadableException.ReadOrThrow(temporary) ?? SaveUnreadableException.ReadOrThrow(path);
    }

    private string[] ListFiles()
    {
        try
        {
            return [.. new DirectoryInfo(_folder).EnumerateFiles().Select(static file => file.Name)];
        }
        catch (DirectoryNotFoundException)
        {
            return [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new SaveUnreadableException(error.Message, error);
        }
    }
}
