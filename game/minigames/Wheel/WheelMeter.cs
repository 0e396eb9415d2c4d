/*
 * Shows progress towards a maximum as a bar and a label that are updated separately. Init sets the
 * maximum and both displays at once; later SlideTo animates the bar while ShowCount changes the
 * text, so a caller needs both to keep them in step. SetGlow adds a pulsing gold pill and a
 * recurring shine, whatever the value.
 */
namespace Kestrune.Views;

/// <summary>A pill above the wheel with a picture, a bar and a count such as "3/5".</summary>
public sealed class WheelMeter : Button
{
    private static readonly SKColor Glass = SKColors.White.WithAlpha(0x24);

    private readonly Box _pill;
    private readonly ProgressBar _bar;
    private readonly Label _counter;
    private readonly Shine _shine;
    /// <summary>
    /// Starts at 1 so that Share has a non-zero divisor before Init.
    /// </summary>
    private int _max = 1;
    private Tween? _slide;
    private Tween? _glow;

    /// <param name="corner">Shown at the right end, above the bar.</param>
    public WheelMeter(Currency currency, Gradient fill, Node corner)
    {
        Width = Length.Fill;
        Height = 52;
        Children =
        [
            _pill = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Color = Glass },
            new Row
            {
                Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 6, Padding = new(9, 0, 14, 0),
                Children =
                [
                    Target = new Picture { SpriteId = currency.ToString(), Width = 32, Height = 32 },
                    new Column
                    {
                        Width = Length.Fill, Spacing = 3,
                        Children =
                        [
                            new Row
                            {
                                Width = Length.Fill, Height = 18, Align = Align.Center, Justify = Justify.Between,
                                Children = [_counter = new Label { Style = TextStyle.Tiny.In(SKColors.White) }, corner],
                            },
                            _bar = new ProgressBar { Width = Length.Fill, Height = 8, Gradient = fill, Track = Colors.Night.WithAlpha(0x80) },
                        ],
                    },
                ],
            },
            _shine = new Shine { Corners = Corners.Round },
        ];
    }

    /// <summary>The target of flying rewards.</summary>
    public Node Target { get; }

    public void Init(int value, int max)
    {
        // Set first, because Share and ShowCount both read it.
        _max = max;
        _bar.Value = Share(value);
        ShowCount(value);
    }

    public bool IsFull(int value) => value >= _max;

    public void ShowCount(int value) => _counter.Text = $"{value}/{_max}";

    public Tween SlideTo(int value)
    {
        // Stops an unfinished slide, so that two tweens don't write the bar at once.
        _slide?.Stop();
        return _slide = _bar.ValueTo(Share(value), Motion.Count);
    }

    public void SetGlow(bool on)
    {
        // A non-null _glow doubles as the on flag, so a repeated call doesn't restart the pulse.
        if (on == (_glow is not null))
            return;

        // The pulse ends before the colour is reset, since it would overwrite it.
        _glow?.Stop();
        _shine.Stop();
        (_pill.Color, _pill.Border) = (Glass, on ? new(Colors.Gold, 2) : null);
        _glow = on ? _pill.ColorTo(Colors.Gold.WithAlpha(0x70), 0.8).Ease(Easing.InOutSine).Repeat(thereAndBack: true) : null;
        if (on)
            _shine.PlayEvery(Motion.ShineEvery);
    }

    /// <summary>
    /// The cast avoids integer division: 3 of 5 gives 0.6, and 7 of 5 is capped from 1.4 to 1,
    /// though the label still reads 7/5.
    /// </summary>
    private float Share(int value) => Math.Min(1, (float)value / _max);
}
