namespace Kestrune.Views.Popups;

/// <summary>A popup that fades or slides in and out. It stays on the stack until it has left the screen.</summary>
public abstract class AnimatedPopupView : BasePopupView
{
    private const double AnimationSeconds = 0.5;

    private Tween? _transitionTween;
    private Container? _tapShield;

    public event Action? PopupShowAnimationFinished;

    public event Action? PopupHideAnimationFinished;

    protected PopupShowAnimation AnimationType { get; set; } = PopupShowAnimation.Fade;

    /// <summary>The node that slides. Defaults to the whole view.</summary>
    protected Node PopupTransform { get; set; }

    protected AnimatedPopupView()
    {
        PopupTransform = this;
        CanvasGroup = this;
    }

    public override void ShowPopup(bool instant)
    {
        // A sliding popup ignores taps until it has stopped.
        Interactable = AnimationType is PopupShowAnimation.None or PopupShowAnimation.Fade;
        Active = true;
        Stage!.Frames.Run(Enter);
    }

    public override void Close()
    {
        // A second press of the back key must not start the exit animation again.
        if (Closing || Disposed)
            return;

        switch (AnimationType)
        {
            case PopupShowAnimation.None:
                OnRequestCloseEvent();
                OnPopupHideAnimationFinished();
                return;
            case PopupShowAnimation.Fade:
                FadeTransition(showing: false);
                break;
            default:
                PositionTransition(showing: false);
                break;
        }

        OnRequestCloseEvent();
    }

    protected override void Initialize()
    {
        base.Initialize();
        if (AnimationType == PopupShowAnimation.Fade)
            CanvasGroup!.Alpha = 0;
        PopupTransform.Position = StartPosition();
        if (SlidingVeil is { } veil)
            veil.Alpha = 0;

        // Covers the part of the screen that a page has not slid over yet. A tap there could close the scene below it.
        if (AnimationType > PopupShowAnimation.Fade && PopupTransform == this)
            Add(_tapShield = new() { Width = Length.Fill, Height = Length.Fill, Position = -StartPosition(), Solid = true }, at: 0);
    }

    protected virtual void OnPopupShowAnimationFinished() => PopupShowAnimationFinished?.Invoke();

    protected virtual void OnPopupHideAnimationFinished()
    {
        PopupHideAnimationFinished?.Invoke();
        OnPopupManagerRequestCloseEvent();
    }

    private async Task Enter()
    {
        if (!await Stage!.Frames.End(Lifetime.Token) || Closing)
            return;

        if (AnimationType == PopupShowAnimation.None)
            OnPopupShowAnimationFinished();
        else if (AnimationType == PopupShowAnimation.Fade)
            FadeTransition(showing: true);
        else
            PositionTransition(showing: true);
        SubscribeBackgroundButton();
    }

    private void FadeTransition(bool showing)
    {
        _transitionTween?.Stop();
        CanvasGroup!.Alpha = showing ? 0 : 1;
        _transitionTween = CanvasGroup.FadeTo(showing ? 1 : 0, AnimationSeconds).Then(showing ? OnPopupShowAnimationFinished : OnPopupHideAnimationFinished);
    }

    private void PositionTransition(bool showing)
    {
        _transitionTween?.Stop();
        SlidingVeil?.FadeTo(showing ? 1 : 0, AnimationSeconds);
        _transitionTween = PopupTransform.MoveTo(showing ? Vector2.Zero : StartPosition(), AnimationSeconds)
            .Then(showing ? EndEntrance : OnPopupHideAnimationFinished);
    }

    private void EndEntrance()
    {
        _tapShield?.Dispose();
        Interactable = true;
        OnPopupShowAnimationFinished();
    }

    /// <summary>The backdrop, which fades when only the body slides.</summary>
    private PopupVeil? SlidingVeil =>
        AnimationType > PopupShowAnimation.Fade && PopupTransform != this ? Children.OfType<PopupVeil>().FirstOrDefault() : null;

    private Vector2 StartPosition() => AnimationType switch
    {
        PopupShowAnimation.Left => new(-Stage!.Size.X, 0),
        PopupShowAnimation.Right => new(Stage!.Size.X, 0),
        PopupShowAnimation.Top => new(0, -Stage!.Size.Y),
        PopupShowAnimation.Bottom => new(0, Stage!.Size.Y),
        _ => Vector2.Zero,
    };
}
