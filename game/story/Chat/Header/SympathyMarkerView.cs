namespace Kestrune.Views;

/// <summary>A milestone on the sympathy bar.</summary>
internal abstract class SympathyMarkerView : Container
{
    protected SympathyMarkerView(float size)
    {
        Anchor = new(new Vector2(0, 0.5f), new Vector2(0.5f, 0.5f));
        Width = size;
        Height = size;
    }

    /// <param name="x">The marker's centre, from the left end of the bar.</param>
    /// <param name="iconId">The name of an inline sprite.</param>
    /// <param name="text">A heart's level, or a reward's caption.</param>
    public void SetMarker(float x, string iconId, string text)
    {
        Position = Position with { X = x };
        ShowIcon(iconId);
        ShowText(text);
    }

    protected abstract void ShowIcon(string iconId);

    protected abstract void ShowText(string text);
}

/// <summary>A reward or a date: a disc on the bar, or a smaller one under it where a heart takes the place.</summary>
internal sealed class RewardMarkerView : SympathyMarkerView
{
    private const float SizeOnBar = 28;
    private const float SizeUnderBar = 21;
    private const float Drop = 16;

    private readonly Box _disc;
    private readonly Label _markerIcon;
    private readonly Label _markerIconText;

    public RewardMarkerView(bool isUnderBar)
        : base(isUnderBar ? SizeUnderBar : SizeOnBar)
    {
        Position = new(0, isUnderBar ? Drop : 0);
        Children =
        [
            _disc = new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Paper, Corners = Corners.Round },
            _markerIcon = new Label { Style = isUnderBar ? TextStyle.Tiny with { Size = 11 } : TextStyle.Small, Anchor = Anchor.Center },
            _markerIconText = new Label { Style = TextStyle.Tiny, Anchor = Anchor.Bottom },
        ];
        Reached = false;
    }

    public bool Reached
    {
        set => _disc.Border = new(value ? Colors.Rose : Colors.Track, 2);
    }

    protected override void ShowIcon(string iconId) => _markerIcon.Text = RichText.Sprite(iconId);

    protected override void ShowText(string text) => _markerIconText.Text = text;
}

/// <summary>The heart with a level's number: white until the level is reached, then rose.</summary>
internal sealed class HeartMarkerView : SympathyMarkerView
{
    public const string Empty = "heart_empty";
    public const string Full = "heart_full";

    private const double PulseSeconds = 0.3;

    private readonly Icon _effect;
    private readonly Icon _heart;
    private readonly Label _level;

    public HeartMarkerView()
        : base(38)
    {
        Children =
        [
            _effect = new Icon(Icons.Heart) { Width = 38, Height = 38, Scale = new(1.18f), Color = Colors.Rose.WithAlpha(0x30), Anchor = Anchor.Center, Active = false },
            new Icon(Icons.Heart) { Width = 38, Height = 38, Color = new(0xF0, 0xA8, 0xBE), Anchor = Anchor.Center },
            _heart = new Icon(Icons.Heart) { Width = 34, Height = 34, Anchor = Anchor.Center },
            _level = new Label { Style = TextStyle.Tiny with { Size = 13 }, Anchor = Anchor.Center, Margin = new(0, 0, 0, 3) },
        ];
    }

    /// <summary>Pulses once. At its largest the heart changes its icon and starts to glow.</summary>
    public Tween TransformAnimation(string iconId) => this.Sequence()
        .Then(this.ScaleTo(1.3f, PulseSeconds))
        .Do(() =>
        {
            ShowIcon(iconId);
            _effect.Active = true;
        })
        .Then(this.ScaleTo(1, PulseSeconds))
        .Play();

    protected override void ShowIcon(string iconId)
    {
        _heart.Color = iconId == Full ? Colors.Rose : Colors.Paper;
        _level.Color = iconId == Full ? SKColors.White : Colors.Rose;
    }

    protected override void ShowText(string text) => _level.Text = text;
}
