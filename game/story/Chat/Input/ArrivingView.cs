namespace Kestrune.Views;

/// <summary>Something to tap that pops in where the answers stand.</summary>
public class ArrivingView : Container
{
    private Tween? _arrival;

    public ArrivingView() => Width = Length.Fill;

    /// <summary>Pops in after the delay, in seconds.</summary>
    public void Arrive(double delay)
    {
        _arrival?.Stop();
        Alpha = 0;
        Scale = new(0.9f);
        _arrival = this.Sequence().Wait(delay).Then(this.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack)).With(this.FadeTo(1, Motion.PopIn / 2)).Play();
    }
}
