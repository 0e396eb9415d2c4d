namespace Kestrune.Manager;

/// <summary>
/// Writes single files and commits of several files on a background thread, one after the other. A later write to the same
/// target replaces one that still waits. A failed write is kept and retried until it succeeds or is replaced.
/// </summary>
public sealed class FileWriter : IDisposable
{
    private readonly Lock _lock = new();

    /// <summary>By target: the path of a file, or the folder of a commit.</summary>
    private readonly OrderedDictionary<string, Job> _pending = [];
    private readonly Dictionary<string, Failure> _failed = [];
    private Task _writing = Task.CompletedTask;
    private bool _isWriting;

    /// <summary>How long each step of a write waits for another program that holds a file.</summary>
    public TimeSpan Patience { get; init; } = BusyFile.Patience;

    /// <summary>Something exists in memory only, because writing it has failed.</summary>
    public bool IsBehind => HasFailure(static _ => true);

    /// <summary>Behind for want of space.</summary>
    public bool IsDiskFull => HasFailure(static failure => BusyFile.IsDiskFull(failure.Error));

    /// <summary>Behind because the player may not write there.</summary>
    public bool IsForbidden => HasFailure(static failure => BusyFile.IsForbidden(failure.Error));

    /// <summary>Behind although the write was repeated.</summary>
    public bool KeepsFailing => HasFailure(static failure => failure.Times > 1);

    /// <summary>For a file that does not have to agree with the saves.</summary>
    /// <param name="path">The file.</param>
    /// <param name="content">Called on the background thread.</param>
    public void Write(string path, Func<byte[]> content) => Enqueue(path, new SingleFile(path, content));

    /// <summary>All of these files change, or none. Commits that wait or have failed are merged into this one, so none is overtaken.</summary>
    /// <param name="folder">Where the files are.</param>
    /// <param name="files">The content by file name, called on the background thread; null deletes the file.</param>
    /// <param name="findVanished">Called on the background thread too: further files that the commit has to write.</param>
    public void Commit(
        string folder, IReadOnlyDictionary<string, Func<byte[]>?> files, Func<IEnumerable<KeyValuePair<string, Func<byte[]>>>> findVanished) =>
        Enqueue(folder, new SeveralFiles(folder, files, findVanished));

    /// <summary>Tries the failed writes again.</summary>
    public void Retry()
    {
        lock (_lock)
        {
            // Without content of its own: a retry must not put old content over a newer write that is running now.
            foreach (var target in _failed.Keys)
                _pending.TryAdd(target, Job.Nothing);
            StartWriting();
        }
    }

    /// <summary>Returns when everything handed over so far is on the disk, or has failed once more.</summary>
    public void Flush()
    {
        Task writing;
        lock (_lock)
        {
            Retry();
            writing = _writing;
        }

        writing.GetAwaiter().GetResult();
    }

    /// <summary>Call before deleting files, so that no late retry brings them back.</summary>
    public void Abandon(string target)
    {
        Flush();
        lock (_lock)
            _failed.Remove(target);
    }

    public void Dispose() => Flush();

    private void Enqueue(string target, Job job)
    {
        lock (_lock)
        {
            _pending[target] = job.After(_pending.GetValueOrDefault(target));
            StartWriting();
        }
    }

    private void StartWriting()
    {
        if (_isWriting || _pending.Count == 0)
            return;

        _isWriting = true;
        _writing = Task.Run(WritePending);
    }

    private void WritePending()
    {
        while (TakeNext() is var (target, job))
        {
            try
            {
                job.Run(Patience);
                lock (_lock)
                    _failed.Remove(target);
            }
            catch (Exception error)
            {
                int times;
                lock (_lock)
                {
                    times = (_failed.GetValueOrDefault(target)?.Times ?? 0) + 1;
                    _failed[target] = new(job, times, error);
                }

                if (times == 1)
                    Log.Error($"{job} could not be written", error);
            }
        }
    }

    private (string Target, Job Job)? TakeNext()
    {
        lock (_lock)
        {
            _isWriting = _pending.Count > 0;
            if (!_isWriting)
                return null;

            var (target, job) = _pending.GetAt(0);
            _pending.RemoveAt(0);
            return (target, job.After(_failed.GetValueOrDefault(target)?.Job));
        }
    }

    private bool HasFailure(Func<Failure, bool> isMeant)
    {
        lock (_lock)
            return _failed.Values.Any(isMeant);
    }

    private sealed record Failure(Job Job, int Times, Exception Error);

    private class Job
    {
        public static readonly Job Nothing = new();

        public virtual void Run(TimeSpan patience)
        {
        }

        /// <summary>One job with the effect of the earlier one followed by this one.</summary>
        public virtual Job After(Job? earlier) => earlier ?? this;
    }

    private sealed class SingleFile(string path, Func<byte[]> content) : Job
    {
        public override void Run(TimeSpan patience) => AtomicFile.Write(path, content(), patience: patience);

        public override Job After(Job? earlier) => this;

        public override string ToString() => $"'{Path.GetFileName(path)}'";
    }

    private sealed class SeveralFiles(
        string folder, IReadOnlyDictionary<string, Func<byte[]>?> files, Func<IEnumerable<KeyValuePair<string, Func<byte[]>>>> findVanished) : Job
    {
        private IReadOnlyDictionary<string, Func<byte[]>?> Files => files;

        public override void Run(TimeSpan patience) => FileCommit.Write(folder, Merge(files, findVanished()!), patience);

        public override Job After(Job? earlier) => earlier is SeveralFiles other ? new SeveralFiles(folder, Merge(files, other.Files), findVanished) : this;

        public override string ToString() => "The saves";

        private static Dictionary<string, Func<byte[]>?> Merge(
            IEnumerable<KeyValuePair<string, Func<byte[]>?>> files, IEnumerable<KeyValuePair<string, Func<byte[]>?>> others) =>
            files.UnionBy(others, static file => file.Key).ToDictionary();
    }
}
