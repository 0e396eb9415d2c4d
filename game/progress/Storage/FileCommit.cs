using System.Text;

namespace Kestrune.Manager;

/// <summary>
/// Changes several files of one folder, all or none. The new contents go to temporary files first; then a journal that lists
/// them is written, which is the moment of the commit; then they are renamed and the journal is deleted.
/// After a crash, readers follow a remaining journal and the next commit completes it. The folder is flushed after each
/// step, so that a power cut can neither undo a commit nor mix it with the next one.
/// </summary>
public static class FileCommit
{
    public const string JournalName = "saves.commit";

    private const char Replace = '+';
    private const char Delete = '-';

    /// <param name="folder">Where the files are.</param>
    /// <param name="files">The content by file name; null deletes the file.</param>
    /// <param name="patience">How long each step waits for another program that holds a file.</param>
    public static void Write(string folder, IReadOnlyDictionary<string, Func<byte[]>?> files, TimeSpan patience)
    {
        Complete(folder, patience);
        foreach (var (name, content) in files)
        {
            if (content is not null)
                AtomicFile.WriteTemporary(Path.Combine(folder, name), content(), patience: patience);
        }

        var journal = string.Concat(files.Select(static file => $"{(file.Value is null ? Delete : Replace)}{file.Key}\n"));
        AtomicFile.Write(Path.Combine(folder, JournalName), Encoding.UTF8.GetBytes(journal), patience: patience);
        FolderFlush.FlushToDisk(folder);
        Complete(folder, patience);
    }

    /// <summary>What an interrupted commit has still to do: by file name, the path of the new content, or null for a deletion.</summary>
    public static Dictionary<string, string?> ReadUnfinished(string folder)
    {
        var steps = new Dictionary<string, string?>();
        var journal = SaveUnreadableException.ReadOrThrow(Path.Combine(folder, JournalName)) ?? [];
        foreach (var line in Encoding.UTF8.GetString(journal).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            // A damaged journal must not reach outside the folder.
            var name = line[1..];
            if (!name.Split('.').All(SaveName.IsSafe))
                continue;

            var temporary = Path.Combine(folder, name + AtomicFile.TemporarySuffix);
            if (line[0] == Delete)
                steps[name] = null;
            else if (line[0] == Replace && File.Exists(temporary))
                steps[name] = temporary;
        }

        return steps;
    }

    private static void Complete(string folder, TimeSpan patience)
    {
        var journal = Path.Combine(folder, JournalName);
        if (!File.Exists(journal))
            return;

        Dictionary<string, string?> steps = [];
        Retry(() => steps = ReadUnfinished(folder));
        foreach (var (name, temporary) in steps)
        {
            var path = Path.Combine(folder, name);
            if (temporary is null)
                Retry(() => File.Delete(path));
            else
                Retry(() => File.Move(temporary, path, overwrite: true));
        }

        FolderFlush.FlushToDisk(folder);
        Retry(() => File.Delete(journal));
        FolderFlush.FlushToDisk(folder);

        void Retry(Action step) => BusyFile.Retry(step, patience);
    }
}
