/*
 * Draws a golden title bar with a forked end on each side, using one path for the left end and its
 * mirror image for the right.
 */
namespace Kestrune.Views;

/// <summary>A golden banner with a title and two forked ends.</summary>
public sealed class Ribbon : Container
{
    private static readonly SKColor EndColor = new(0xB0, 0x74, 0x1E);
    /// <summary>
    /// Reaches from 28 left of the bar to 24 inside it, and down to 78, which is 14 below the bar's
    /// height of 64.
    /// </summary>
    private static readonly SKPath LeftEnd = SKPath.ParseSvgPathData("M24 14H-28L-12 46L-28 78H24Z");

    private readonly Label _title;

    public Ribbon()
    {
        (Width, Height) = (272, 64);
        TakesTaps = false;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Gradient = Gradients.GoldButton, Corners = 4, Shadow = Shadows.Small },
            _title = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center, Anchor = Anchor.Center, Margin = new(12, 0), MaxLines = 1 },
        ];
    }

    public string Text
    {
        set => _title.Text = value;
    }

    /// <summary>
    /// Covers what is drawn outside the bounds: 28 at each side and 14 below, with 2 to spare.
    /// </summary>
    protected override Edges Bleed => new(30, 0, 30, 16);

    protected override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = EndColor };
        canvas.DrawPath(LeftEnd, paint);
        canvas.Save();
        // Mirrors around the middle of the width: at 272 wide, x = -28 lands on 300.
        canvas.Scale(-1, 1, Size.X / 2, 0);
        canvas.DrawPath(LeftEnd, paint);
        canvas.Restore();
    }
}
