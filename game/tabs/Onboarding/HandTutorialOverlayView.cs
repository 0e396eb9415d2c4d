namespace Kestrune.Views;

/// <summary>
/// Lies over the menu. Open, it makes one thing out of every tap, so that a newcomer cannot go wrong; its hand points at a button
/// and leaves it to the player.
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
        TutorialOverlayOpenEvent?.Invoke();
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
        TutorialOverlayCloseEvent?.Invoke();
    }
}
