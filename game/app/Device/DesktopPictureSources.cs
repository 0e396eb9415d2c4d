/*
 * Passes requests for pictures to FileDialog and SystemCamera, and turns a call to Drop into
 * FileDropEvent, if anyone has subscribed.
 */
namespace Kestrune;

/// <summary>The desktop implementation of <see cref="IPictureSources"/>.</summary>
public sealed class DesktopPictureSources : IPictureSources
{
    public event Action<string>? FileDropEvent;

    public Task<PickedFile> PickPicture() => FileDialog.PickPicture();

    public IReadOnlyList<ICamera> FindCameras() => SystemCamera.FindAll();

    public void Drop(string path) => FileDropEvent?.Invoke(path);
}
