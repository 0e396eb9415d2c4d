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

        if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled) || !_starts.Remove(touch.Id, out var start))
            return;

        if (IsTracking && touch.Phase == TouchPhase.Ended)
            DetectSwipe(touch.Position - start);
    }

    /// <summary>An exact diagonal is not a swipe.</summary>
    private void DetectSwipe(Vector2 way)
    {
        var (across, along) = (MathF.Abs(way.X), MathF.Abs(way.Y));
        if (along > SwipeThreshold && along > across)
            (way.Y < 0 ? SwipeUpEvent : SwipeDownEvent)?.Invoke();
        else if (across > SwipeThreshold && across > along)
            (way.X > 0 ? SwipeRightEvent : SwipeLeftEvent)?.Invoke();
    }
}
