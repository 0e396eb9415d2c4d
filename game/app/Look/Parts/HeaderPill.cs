/*
 * Builds a tappable white pill from three layers: a rounded box, a centred row with picture and
 * caption, and a count badge. Caption and count are stored only in the child nodes, and the
 * properties pass straight through to them. Callers set up the picture through the node itself.
 */
namespace Kestrune;

/// <summary>One of the three white buttons at the top of the main screen.</summary>
public sealed class HeaderPill : Button
{
    private readonly Label _label;
    private readonly CountBadge _badge;

    public HeaderPill()
    {
        Width = Length.Fill;
        Height = Sizes.Header;
        // The box comes first so that the row and the badge lie over it.
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Color = Colors.Paper, Shadow = Shadows.Card },
            new Row
            {
                Anchor = Anchor.Center, Align = Align.Center, Spacing = 6, Margin = new(8, 0),
                Children =
                [
                    Picture = new Image { Width = 26, Height = 26 },
                    _label = new Label { Style = TextStyle.Small with { Weight = 800 }, MaxLines = 1 },
                ],
            },
            _badge = new CountBadge { Anchor = new(new Vector2(1, 0), new Vector2(1.1f, 0.3f)) },
        ];
    }

    public Image Picture { get; }

    public override string Text
    {
        get => _label.Text;
        set => _label.Text = value;
    }

    public int Count
    {
        get => _badge.Count;
        set => _badge.Count = value;
    }
}
