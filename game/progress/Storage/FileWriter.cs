namespace Kestrune.Manager;

/// <summary>
/// Writes files beside the game, one after the other. Of several states of one file that wait, only the latest is written.
/// </summary>
public sealed class FileWriter : ILateDisposable
{
    private readonly Lock _lock = new();
    private readonly OrderedDictionary<string, Func<byte[]>> _pending = [];
    private Task _writing = Task.CompletedTask;

    /// <summary>The file that is being written, or about to be.</summary>
    private string? _current;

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

    /// <summary>Returns when everything handed over so far is on the disk.</summary>
    public void Flush()
    {
        Task writing;
        lock (_lock)
            writing = _writing;
        writing.GetAwaiter().GetResult();
    }

    /// <summary>Returns when this file is up to date. Others do not keep the reader waiting.</summary>
    public void Flush(string path)
    {
        lock (_lock)
        {
            if (_current != path && !_pending.ContainsKey(path))
                return;
        }

        Flush();
    }

    /// <summary>The game ends: the next one in this folder finds everything written.</summary>
    public void LateDispose() => Flush();

    private void WritePending()
    {
        while (TryTakeNext(out var path, out var content))
        {
            try
            {
                AtomicFile.Write(path, content());
            }
            catch (Exception error)
            {
                // The last complete state is still there, and the next one tries again.
                Log.Error($"'{Path.GetFileName(path)}' could not be written", error);
            }
        }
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
