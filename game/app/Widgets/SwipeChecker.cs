/*
 * Turns touch events into at most one swipe per finger, raised when it lifts. OnTouch keeps each
 * touch's start by id and passes start and end to DetectSwipe, which picks the direction. Touches
 * arrive only between Initialize and LateDispose.
 */
namespace Kestrune.Views;

/// <summary>Detects swipes anywhere on the screen, regardless of the nodes under the finger.</summary>
public sealed class SwipeChecker(Input input) : IInitializable, ILateDisposable
{
    private readonly Dictionary<int, Vector2> _starts = [];

    public event Action? SwipeUpEvent;

    public event Action? SwipeDownEvent;

    public event Action? SwipeLeftEvent;

    public event Action? SwipeRightEvent;

    /// <summary>The minimum swipe distance, in canvas units.</summary>
    public float SwipeThreshold { get; set; } = 50;

    public bool IsTracking { get; set; } = true;

    public void Initialize() => input.TouchEvent += OnTouch;

    public void LateDispose() => input.TouchEvent -= OnTouch;

    private void OnTouch(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
            _starts[touch.Id] = touch.Position;

        // Remove also runs for cancelled touches and while tracking is off, so no start is left
        // behind. An end without a start is ignored.
        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled) || !_starts.Remove(touch.Id, out var start))
            return;

        // Only read at the lift, so a touch that began while tracking was off can still count.
        if (IsTracking && touch.Phase == TouchPhase.Ended)
            DetectSwipe(start, touch.Position);
    }

    /// <summary>An exact diagonal is not a swipe.</summary>
    private void DetectSwipe(Vector2 start, Vector2 end)
    {
        var (horizontal, vertical) = (HorizontalMoveValue(start, end), VerticalMoveValue(start, end));
        if (Math.Max(horizontal, vertical) <= SwipeThreshold || horizontal == vertical)
            return;

        // Y grows downwards: from (100, 300) to (120, 200) is 20 across and 100 up, which raises
        // SwipeUpEvent at a threshold of 50.
        Action raise = vertical > horizontal
            ? end.Y < start.Y ? OnSwipeUp : OnSwipeDown
            : end.X < start.X ? OnSwipeLeft : OnSwipeRight;
        raise();
    }

    private static float HorizontalMoveValue(Vector2 start, Vector2 end) => MathF.Abs(end.X - start.X);

    private static float VerticalMoveValue(Vector2 start, Vector2 end) => MathF.Abs(end.Y - start.Y);

    private void OnSwipeUp() => SwipeUpEvent?.Invoke();

    private void OnSwipeDown() => SwipeDownEvent?.Invoke();

    private void OnSwipeLeft() => SwipeLeftEvent?.Invoke();

    private void OnSwipeRight() => SwipeRightEvent?.Invoke();
}
