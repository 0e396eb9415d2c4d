using System.Numerics;

namespace Kestrune.Views;

/// <summary>Something to be reached on the sympathy bar.</summary>
internal abstract class SympathyMarkerView : Container
{
    protected SympathyMarkerView(float size)
    {
        Anchor = new(new Vector2(0, 0.5f), new Vector2(0.5f, 0.5f));
        Width = size;
        Height = size;
    }
}

/// <summary>A reward on the way.</summary>
internal sealed class RewardMarkerView : SympathyMarkerView
{
    private readonly Box _disc;

    public RewardMarkerView(string iconId, string text)
        : base(28)
    {
        Children =
        [
            _disc = new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Paper, Corners = Corners.Round },
            new Label { Text = RichText.Sprite(iconId), Style = TextStyle.Small, Anchor = Anchor.Center },
            new Label { Text = text, Style = TextStyle.Tiny, Anchor = Anchor.Bottom },
        ];
        Reached = false;
    }

    public bool Reached
    {
        set => _disc.Border = new(value ? Colors.Rose : Colors.Track, 2);
    }
}

/// <summary>The heart with the number of a level: white, and rose once it was reached.</summary>
internal sealed class HeartMarkerView : SympathyMarkerView
{
    private const double PulseSeconds = 0.3;

    private readonly Icon _heart;
    private readonly Label _level;

    public HeartMarkerView(int level)
        : base(38)
    {
        Children =
        [
            new Icon(Icons.Heart) { Width = 38, Height = 38, Color = new(0xF0, 0xA8, 0xBE), Anchor = Anchor.Center },
            _heart = new Icon(Icons.Heart) { Width = 34, Height = 34, Anchor = Anchor.Center },
            _level = new Label { Text = $"{level}", Style = TextStyle.Tiny with { Size = 13 }, Anchor = Anchor.Center, Margin = new(0, 0, 0, 3) },
        ];
        Full = false;
    }

    public bool Full
    {
        set
        {
            _heart.Color = value ? Colors.Rose : Colors.Paper;
            _level.Color = value ? SKColors.White : Colors.Rose;
        }
    }

    /// <summary>It swells, and is full when it comes back.</summary>
    public Tween TransformAnimation() => this.Sequence()
        .Then(this.ScaleTo(1.3f, PulseSeconds))
        .Do(() => Full = true)
        .Then(this.ScaleTo(1, PulseSeconds))
        .Play();
}
