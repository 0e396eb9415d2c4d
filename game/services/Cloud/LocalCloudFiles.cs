/*
 * Stores byte files below one folder per account and reports each outcome as a value. As in the
 * database, a call awaits the configured mode, moves to the shared worker and passes the gate
 * before it reaches the disk. Paths need an account id and at least one further segment.
 */
namespace Kestrune.Manager;

/// <summary>The local stand-in for the file store: a folder for each account.</summary>
public sealed class LocalCloudFiles(GameEnvironment environment, CloudSettings settings, CloudGate gate, CloudWorker worker) : ICloudFiles
{
    private readonly string _folder = Path.Combine(environment.CloudFolder, "files");

    public async Task<CloudAnswer<byte[]>> Get(AccountKey key, string path, int mostBytes) =>
        await settings.Files.Answers() ? await worker.Run(() => Read(key, path, mostBytes)) : CloudAnswer<byte[]>.Unknown;

    /// <summary>
    /// The pattern needs two or more segments: "users/abc/league" is accepted, but "users/abc"
    /// would name the account's folder and returns false.
    /// </summary>
    public async Task<bool> Put(AccountKey key, string path, byte[] bytes) =>
        await settings.Files.Answers()
        && await worker.Run(() => gate.Enter(key, path) is [_, _, ..] parts && CloudStorage.Write(FileOf(parts), bytes));

    public async Task<bool> Delete(AccountKey key, string path) =>
        await settings.Files.Answers() && await worker.Run(() => Remove(key, path));

    private CloudAnswer<byte[]> Read(AccountKey key, string path, int mostBytes)
    {
        if (gate.Enter(key, path) is not [_, _, ..] parts)
            return CloudAnswer<byte[]>.Unknown;

        try
        {
            var file = new FileInfo(FileOf(parts));
            if (!file.Exists)
                return CloudAnswer<byte[]>.Nothing;

            // The length is checked before anything is loaded. A file of exactly mostBytes is
            // still read; a larger one is Unknown, not Nothing, because it does exist.
            return file.Length > mostBytes ? CloudAnswer<byte[]>.Unknown : new(true, File.ReadAllBytes(file.FullName));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The cloud's files cannot be read", error);
            return CloudAnswer<byte[]>.Unknown;
        }
    }

    private bool Remove(AccountKey key, string path)
    {
        // Deleting a file that does not exist counts as success, so removal can be repeated.
        if (gate.Enter(key, path) is not [_, _, ..] parts || !CloudStorage.Delete(FileOf(parts)))
            return false;

        // The folder is named after the account.
        CloudStorage.DeleteFolderIfEmpty(Path.Combine(_folder, parts[0]));
        // Stays true even if the empty folder could not be removed, since the file itself is gone.
        return true;
    }

    /// <summary>
    /// Pass only segments returned by the gate, which has tested each with SaveName.IsSafe; they
    /// become folder and file names here.
    /// </summary>
    private string FileOf(string[] parts) => Path.Combine([_folder, .. parts]);
}
