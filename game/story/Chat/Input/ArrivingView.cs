namespace Kestrune.Views;

/// <summary>
/// Something to tap that comes up in the place of the answers, where an impatient finger may be busy already. Taps pass through it until it has fully
/// arrived and the player rests. It also sells nothing in its first half second: nobody can read an offer and decide any quicker.
/// </summary>
public class ArrivingView : Container
{
    private const double UnsoldSeconds = 0.5;

    private Tween? _arrival;
    private double _age;

    public ArrivingView()
    {
        Width = Length.Fill;
        Updating = false;
    }

    protected virtual bool IsForSale => true;

    /// <summary>Pops in after the delay, in seconds.</summary>
    public void Arrive(double delay)
    {
        _arrival?.Stop();
        Alpha = 0;
        Scale = new(0.9f);
        _arrival = this.Sequence().Wait(delay).Then(this.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack)).With(this.FadeTo(1, Motion.PopIn / 2)).Play();
        _age = -delay;
        TakesTaps = false;
        Updating = true;
    }

    protected override void OnUpdate(float seconds)
    {
        _age += seconds;
        TakesTaps = _age >= (IsForSale ? UnsoldSeconds : Motion.PopIn) && !Stage!.Input.IsTapping;
        Updating = !TakesTaps;
    }
}
