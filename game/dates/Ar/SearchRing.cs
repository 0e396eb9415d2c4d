namespace Kestrune.Views;

/// <summary>The search indicator: a heart in a ring that fills, with a pulsing halo.</summary>
public sealed class SearchRing : Container
{
    private readonly ProgressRing _ring;
    private readonly Box _halo;
    private Tween? _fill;

    public SearchRing()
    {
        Width = 148;
        Height = 148;
        TakesTaps = false;
        Children =
        [
            _halo = Disc(148, Colors.Rose.WithAlpha(0x26)),
            Disc(124, Colors.Rose.WithAlpha(0x3C)),
            Disc(104, Colors.Paper),
            _ring = new ProgressRing { Width = 96, Height = 96, Thickness = 9, Color = Colors.Rose, Track = Colors.Track, Anchor = Anchor.Center },
            new Picture { SpriteId = "heart_full", Width = 48, Height = 48, Anchor = Anchor.Center },
        ];
    }

    /// <summary>From 0 to 1. Setting it stops <see cref="FillUp"/>.</summary>
    public float Fill
    {
        set
        {
            _fill?.Stop();
            _ring.Value = value;
        }
    }

    /// <param name="seconds">The longest that the search can take.</param>
    public void FillUp(double seconds)
    {
        _fill?.Stop();

        // Quick at first: most searches succeed after a second, and a nearly empty ring would seem to be cut short.
        _fill = _ring.ValueTo(() => _ring.Value, 1, value => _ring.Value = value, seconds).Ease(Easing.OutQuint);
    }

    protected override void OnStart() => _halo.ScaleTo(0.86f, 0.6).Ease(Easing.InOutQuad).Repeat(thereAndBack: true);

    private static Box Disc(float size, SKColor color) => new() { Width = size, Height = size, Color = color, Corners = Corners.Round, Anchor = Anchor.Center };
}
