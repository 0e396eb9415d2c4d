using Kestrune.AR;
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Puts the simulated room behind the date and lets the player move in it: drag to look, arrow keys to step and turn.</summary>
public sealed class RoomController(SimulatedARSession session, ARController arController, DateARView view, PopupManager popupManager, Input input, IClock clock)
    : IInitializable, ITickable, ILateDisposable
{
    /// <summary>The main loop sleeps while nothing moves; the first frame after that must not jump.</summary>
    private const float LongestFrameSeconds = 0.05f;

    private readonly RoomView _room = new(session);
    private readonly RoomWalker _walker = new(session.Camera);
    private TimeSpan _lastTick;

    public void Initialize()
    {
        _walker.Reset();
        view.AddCameraPicture(_room);
        view.DragEvent += delta => _walker.Drag(delta, view.Size);
        session.Camera.ActiveChangedEvent += OnCameraActiveChanged;
        arController.EventTrackingStarted += _walker.LookAtFloor;
        session.AnchorAddedEvent += anchor => _walker.LookAtGuest(anchor.Position);
        input.KeyEvent += OnKey;
    }

    public void Tick()
    {
        _walker.Advance(Math.Min(LongestFrameSeconds, (float)(clock.GameTime - _lastTick).TotalSeconds));
        _lastTick = clock.GameTime;
        _room.ShowsPoints = arController.IsSearchingTrack;
        _room.Follow(_walker.IsMoving);
    }

    public void LateDispose()
    {
        session.Camera.ActiveChangedEvent -= OnCameraActiveChanged;
        input.KeyEvent -= OnKey;
    }

    private void OnCameraActiveChanged(bool active)
    {
        _room.Active = active;
        _walker.Reset();
    }

    private void OnKey(Key key)
    {
        if (!session.Camera.Active || !popupManager.CanOpenPopup)
            return;

        if (key is Key.Up or Key.Down)
            _walker.Step(key == Key.Up ? 1 : -1);
        else if (key is Key.Left or Key.Right)
            _walker.Turn(key == Key.Right ? 1 : -1);
    }
}
