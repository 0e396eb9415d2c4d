/*
 * Shows a number on a small pill that widens with its text and is at least a circle of 20 units.
 * Setting Count updates both the text and the visibility.
 */
namespace Kestrune;

/// <summary>A notification badge with a count. Hidden at zero.</summary>
public sealed class CountBadge : Box
{
    private readonly Label _label;

    public CountBadge()
    {
        Color = Colors.Rose;
        Corners = Corners.Round;
        Height = 20;
        MinSize = new(20, 20);
        Children = [_label = new Label { Style = TextStyle.Tiny.In(SKColors.White), Anchor = Anchor.Center, Margin = new(5, 0), MaxLines = 1 }];
        Count = 0;
    }

    /// <summary>Draws a white ring around the badge.</summary>
    public bool Ringed { get; init; } = true;

    public int Count
    {
        get;
        set
        {
            field = value;
            // Only the text is capped: at 120 it reads "99+", while Count still returns 120.
            _label.Text = value > 99 ? "99+" : $"{value}";
            Active = value > 0;
        }
    }

    /// <summary>
    /// The ring reaches 2 units beyond the box, and the third leaves room for its smoothed edge.
    /// </summary>
    protected override Edges Bleed => Ringed ? new(3) : default;

    protected override void Draw(SKCanvas canvas)
    {
        // Drawn before the base so that the badge covers all but the rim of this white shape.
        if (Ringed)
        {
            using var ring = Corners.Round.Of(new(-2, -2, Size.X + 2, Size.Y + 2));
            using var paint = new SKPaint { Color = Colors.Paper, IsAntialias = true };
            canvas.DrawRoundRect(ring, paint);
        }

        base.Draw(canvas);
    }
}
