namespace Kestrune.Views;

/// <summary>The loading indicator: a beating heart.</summary>
internal sealed class BeatingHeart : Container
{
    private const double BeatSeconds = 0.45;

    private readonly Icon _heart;
    private Tween? _beat;

    /// <summary>For a heart that stays for long: beating keeps the processor busy.</summary>
    public bool Rests
    {
        get;
        set
        {
            field = value;
            Beat();
        }
    }

    public BeatingHeart()
    {
        Children = [_heart = new Icon(Icons.Heart) { Color = Colors.Rose, Width = Length.Fill, Height = Length.Fill }];
    }

    protected override void OnActiveChanged(bool active) => Beat();

    private void Beat()
    {
        _beat?.Stop();
        _heart.Scale = Vector2.One;
        _beat = Live && !Rests ? _heart.ScaleTo(1.18f, BeatSeconds).Ease(Easing.InOutSine).Repeat(thereAndBack: true) : null;
    }
}
