using System.Runtime.ExceptionServices;

namespace Kestrune.Tests.Progress;

/// <summary>A folder in a file's place. It refuses the first rename to that path, and is gone at the second.</summary>
internal sealed class MomentaryObstacle : IDisposable
{
    private readonly string _path;

    public MomentaryObstacle(string path)
    {
        _path = path;
        File.Delete(path);
        Directory.CreateDirectory(path);
        AppDomain.CurrentDomain.FirstChanceException += OnException;
    }

    public void Dispose()
    {
        AppDomain.CurrentDomain.FirstChanceException -= OnException;
        Assert.False(Directory.Exists(_path), "Nothing has been renamed to this path.");
    }

    private void OnException(object? sender, FirstChanceExceptionEventArgs refusal)
    {
        if (refusal.Exception is IOException or UnauthorizedAccessException && refusal.Exception.Message.Contains(_path) && Directory.Exists(_path))
            Directory.Delete(_path);
    }
}
