using Kestrune.Compiler;

namespace Kestrune.Manager;

/// <summary>
/// The saves as the last complete commit left them, and the sign-in. They are all read at the start, so a file that is busy or forbidden stops
/// the start and never an action in the middle of the game. Writes nothing.
/// </summary>
public sealed class SaveFolder
{
    private readonly string _folder;
    private readonly Dictionary<string, string?> _unfinished;
    private readonly Dictionary<string, byte[]?> _files = [];

    /// <param name="folder">The data folder.</param>
    /// <param name="usesOtherCopies">Where one of two copies cannot be read, the other one is used if it is intact.</param>
    /// <exception cref="SaveUnreadableException">A save, its key or the sign-in cannot be read now.</exception>
    public SaveFolder(string folder, bool usesOtherCopies = false)
    {
        _folder = folder;
        _unfinished = FileCommit.ReadUnfinished(folder);
        var books = ListFiles().Concat(_unfinished.Keys)
            .Select(static file => file.Split('.')[0])
            .Where(static name => name.StartsWith(BookCompiler.IdPrefix, StringComparison.Ordinal) && SaveName.IsSafe(name));
        Names = [ProgressManager.PlayerProgressFilename, ProgressManager.LeagueBotsFilename, PreferenceStore.FileName, .. books.Distinct()];

        var problems = new Dictionary<string, SaveUnreadableException>();
        foreach (var name in Names)
        {
            foreach (var file in new[] { name, name + SaveFiles.SpareSuffix })
            {
                try
                {
                    Read(file);
                }
                catch (SaveUnreadableException problem) when (usesOtherCopies)
                {
                    _files[file] = null;
                    problems[name] = problem;
                }
            }
        }

        var enciphered = _files.Where(static file => !file.Key.StartsWith(PreferenceStore.FileName, StringComparison.Ordinal));
        Cipher = new(folder, [.. enciphered.Select(static file => file.Value).OfType<byte[]>()], usesOtherCopies);
        foreach (var (name, problem) in problems)
            UseOtherCopy(name, problem);
        Read(QuendraAuthenticationGoogleSignIn.SessionFileName);
        try
        {
            Read(Translations.LanguageFile);
        }
        catch (SaveUnreadableException problem) when (usesOtherCopies || !BusyFile.IsBusy(problem))
        {
            // The player's record holds the language too.
        }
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

    private void UseOtherCopy(string name, SaveUnreadableException problem)
    {
        // Both were written in one commit. The record counts as one without a spare copy, so that the next commit writes both anew.
        var spare = name + SaveFiles.SpareSuffix;
        var other = _files[name] ?? _files[spare];
        if (other is null || !(name == PreferenceStore.FileName ? PreferenceStore.IsIntact(other) : Cipher.Opens(other)))
            throw problem;

        Log.Warning($"One copy of '{name}' cannot be read, and the other one is used: {problem.Message}");
        (_files[name], _files[spare]) = (other, null);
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
