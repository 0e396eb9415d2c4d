namespace Kestrune.Manager;

/// <summary>
/// Writes files beside the game, one after the other. Of several states of one file that wait, only the latest is written.
/// One that the disk refuses is kept, and tried again until it is on the disk or there is a later one.
/// </summary>
public sealed class FileWriter : IDisposable
{
    private readonly Lock _lock = new();
    private readonly OrderedDictionary<string, Func<byte[]>> _pending = [];

    /// <summary>The latest state of each file whose last write has failed.</summary>
    private readonly OrderedDictionary<string, Func<byte[]>> _refused = [];
    private Task _writing = Task.CompletedTask;

    /// <summary>The file that is being written, or about to be.</summary>
    private string? _current;

    /// <summary>Something exists in memory only, because the disk has not taken it.</summary>
    public bool IsBehind
    {
        get
        {
            lock (_lock)
                return _refused.Count > 0;
        }
    }

    /// <param name="content">Called on another thread, when the file's turn has come.</param>
    public void Write(string path, Func<byte[]> content)
    {
        lock (_lock)
        {
            // To the end: what was handed over last also reaches the disk last.
            _pending.Remove(path);
            _pending.Add(path, content);
            if (_current is not null)
                return;

            _current = path;
            _writing = Task.Run(WritePending);
        }
    }

    /// <summary>Offers the disk once more what it has refused.</summary>
    public void Retry()
    {
        lock (_lock)
        {
            foreach (var (path, content) in _refused)
            {
                if (!IsOnItsWay(path))
                    Write(path, content);
            }
        }
    }

    /// <summary>Returns when everything handed over so far is on the disk, or has been refused once more.</summary>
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

    /// <summary>Returns when this file is up to date. Others do not keep the reader waiting.</summary>
    public void Flush(string path)
    {
        lock (_lock)
        {
            if (!IsOnItsWay(path) && !_refused.ContainsKey(path))
                return;
        }

        Flush();
    }

    /// <summary>Files that are about to be deleted: no late write brings them back.</summary>
    public void Abandon(Func<string, bool> isMeant)
    {
        Flush();
        lock (_lock)
        {
            foreach (var path in _refused.Keys.Where(isMeant).ToArray())
                _refused.Remove(path);
        }
    }

    /// <summary>After everybody's last word: the next game in this folder finds everything written.</summary>
    public void Dispose() => Flush();

    private bool IsOnItsWay(string path) => _current == path || _pending.ContainsKey(path);

    private void WritePending()
    {
        while (TryTakeNext(out var path, out var content))
        {
            try
            {
                AtomicFile.Write(path, content());
                lock (_lock)
                    _refused.Remove(path);
            }
            catch (Exception error)
            {
                Refuse(path, content, error);
            }
        }
    }

    /// <summary>The last complete state is still on the disk.</summary>
    private void Refuse(string path, Func<byte[]> content, Exception error)
    {
        bool isNews;
        lock (_lock)
        {
            isNews = !_refused.ContainsKey(path);
            _refused[path] = content;
        }

        if (isNews)
            Log.Error($"'{Path.GetFileName(path)}' could not be written", error);
    }

    private bool TryTakeNext(out string path, out Func<byte[]> content)
    {
        lock (_lock)
        {
            var isLeft = _pending.Count > 0;
            (path, content) = isLeft ? _pending.GetAt(0) : new("", static () => []);
            if (isLeft)
                _pending.RemoveAt(0);
            _current = isLeft ? path : null;
            return isLeft;
        }
    }
}
