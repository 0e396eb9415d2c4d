/*
 * Fades a tapping hand in and out over a button; Show and Hide drive the fade, and the change of
 * Active starts or stops the tapping.
 */
namespace Kestrune.Views;

/// <summary>A hand that shows a new player what to tap. It lies on the button and lets the tap through.</summary>
internal sealed class SpinHint : Container
{
    private const double FadeSeconds = 0.5;
    private const double TapSeconds = 0.55;

    private readonly TapHand _hand;
    private Tween? _tapping;
    private Tween? _fade;

    public SpinHint()
    {
        TakesTaps = false;
        Active = false;
        Alpha = 0;
        Children =
        [
            _hand = new TapHand(Colors.Paper, Colors.Rose) { Anchor = Anchor.BottomLeft, Margin = new(28, 0, 0, -14), CacheAsPicture = true },
        ];
    }

    public void Show()
    {
        Active = true;
        Fade(1);
    }

    public void Hide()
    {
        // Deactivated only after the fade, so that the hand stays visible and keeps moving until
        // then.
        if (Active)
            Fade(0).Then(() => Active = false);
    }

    protected override void OnActiveChanged(bool active)
    {
        _tapping?.Stop();
        // A stopped swing may leave the hand off its place, and the next one must start from zero.
        _hand.Position = Vector2.Zero;
        _tapping = active ? _hand.MoveTo(new(4, -10), TapSeconds).Ease(Easing.InOutSine).Repeat(thereAndBack: true) : null;
    }

    private Tween Fade(float alpha)
    {
        // Stops the running fade first, so that two tweens do not compete for Alpha.
        _fade?.Stop();
        return _fade = this.FadeTo(alpha, FadeSeconds);
    }
}
