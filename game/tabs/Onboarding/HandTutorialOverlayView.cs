namespace Kestrune.Views;

/// <summary>
/// The tutorial's overlay on the menu. While it is open, a tap anywhere runs one action. Its hand can also point at a button
/// without blocking taps.
/// </summary>
public sealed class HandTutorialOverlayView : Container
{
    private const float FrameDistance = 6;

    private readonly TapHand _hand;
    private readonly Box _mask;
    private readonly Button _overlayButton;
    private Action? _action;

    public event Action? TutorialOverlayOpenEvent;

    public event Action? TutorialOverlayCloseEvent;

    public HandTutorialOverlayView()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Children =
        [
            _overlayButton = new Button { Name = "Tutorial", Width = Length.Fill, Height = Length.Fill, PressedScale = 1, Active = false },
            _mask = new Box { Border = new(Colors.Paper, 3), Corners = Sizes.CardCorner, TakesTaps = false, Active = false },
            _hand = new TapHand(Colors.Paper, Colors.Rose) { TakesTaps = false, Active = false },
        ];
        _overlayButton.ClickEvent += () => _action?.Invoke();
    }

    /// <param name="action">What a tap anywhere does, until the tutorial is closed.</param>
    public void InitTutorialOverlay(Action? action)
    {
        _action = action;
        _overlayButton.Active = true;
        OnTutorialOverlayOpenEvent();
    }

    public void ShowHand(Node target)
    {
        _mask.Width = target.Size.X + (2 * FrameDistance);
        _mask.Height = target.Size.Y + (2 * FrameDistance);
        _mask.Position = FromCanvas(target.ToCanvas(Vector2.Zero)) - new Vector2(FrameDistance);
        _mask.Active = true;
        _hand.PointAt(target);
    }

    public void HideHand() => _mask.Active = _hand.Active = false;

    public void CloseTutorial()
    {
        HideHand();
        if (!_overlayButton.Active)
            return;

        _action = null;
        _overlayButton.Active = false;
        OnTutorialOverlayCloseEvent();
    }

    private void OnTutorialOverlayOpenEvent() => TutorialOverlayOpenEvent?.Invoke();

    private void OnTutorialOverlayCloseEvent() => TutorialOverlayCloseEvent?.Invoke();
}
