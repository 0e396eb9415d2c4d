using Kestrune.Engine;

namespace Kestrune.Testing;

/// <summary>A file dialog and cameras that answer as a test has set them. By default there is neither.</summary>
public sealed class VirtualPictureSources : IPictureSources
{
    public event Action<string>? FileDropEvent;

    public PickedFile DialogAnswer { get; set; } = new(null, HasFailed: true);

    public List<ICamera> Cameras { get; } = [];

    public Task<PickedFile> PickPicture() => Task.FromResult(DialogAnswer);

    public IReadOnlyList<ICamera> FindCameras() => Cameras;

    public void Drop(string path) => FileDropEvent?.Invoke(path);
}
