/*
 * Stacks a paper disc, a progress ring, the avatar and a gold level badge, with the proportions
 * derived once from the size given to the constructor. Picture and level are handed on to the
 * child nodes, while callers drive the progress through the exposed ring.
 */
namespace Kestrune;

/// <summary>The player's avatar with a level badge, in a ring that shows the progress to the next level.</summary>
public sealed class LevelAvatar : Container
{
    private readonly Avatar _avatar;
    private readonly ProgressRing _ring;
    private readonly Label _level;

    public LevelAvatar(float size)
    {
        Width = Height = size;
        // The avatar gets what the ring leaves, less a gap of 2 on each side: a size of 100 gives
        // 100 - 15 - 4 = 81.
        var ring = size < 60 ? 5 : 7.5f;
        // Badge height and text style go together. Below 60 the badge is at least as wide as high,
        // above that 1.3 times.
        var (pill, style) = size switch
        {
            < 70 => (22, TextStyle.Tiny),
            < 120 => (26, TextStyle.Small with { Weight = 800 }),
            _ => (38, TextStyle.Head),
        };
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Color = Colors.Paper },
            _ring = new ProgressRing { Width = Length.Fill, Height = Length.Fill, Thickness = ring, Track = Colors.Track, Color = Colors.Gold },
            _avatar = new Avatar(size - ring * 2 - 4) { Anchor = Anchor.Center },
            Badge = new Box
            {
                Anchor = new(new Vector2(0.5f, 1), new Vector2(0.5f, 0.62f)), Height = pill, MinSize = new(size < 60 ? pill : pill * 1.3f, 0),
                Corners = Corners.Round, Gradient = Gradients.GoldButton, Border = new(Colors.Paper, 2),
                Children = [_level = new Label { Style = style, Anchor = Anchor.Center, Margin = new(6, 0) }],
            },
        ];
    }

    public Sprite? Picture
    {
        set => _avatar.Picture = value;
    }

    public int Level
    {
        set => _level.Text = $"{value}";
    }

    /// <summary>The level badge.</summary>
    public Node Badge { get; }

    /// <summary>The progress to the next level, from 0 to 1.</summary>
    public ProgressRing Ring => _ring;
}
