using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Two fingers or the mouse wheel change the character's size.</summary>
public sealed class ZoomARPerson(ARController arController, DateARView view, Stage stage) : IInitializable
{
    private const float ScalePerPixel = 0.001f;

    public void Initialize() => view.PinchEvent += spread => Zoom(spread * stage.PixelsPerUnit * ScalePerPixel);

    public void Zoom(float increment) => arController.SetScale(increment);
}
