namespace Kestrune;

/// <summary>The ways in which the player can bring a picture into the game.</summary>
public interface IPictureSources
{
    /// <summary>Raised with the path of a file that was dropped on the window.</summary>
    event Action<string>? FileDropEvent;

    /// <summary>Shows the system's file dialog. The task may complete on any thread.</summary>
    Task<PickedFile> PickPicture();

    IReadOnlyList<ICamera> FindCameras();
}
