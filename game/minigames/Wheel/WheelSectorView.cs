/*
 * Draws one slice from the disc's centre, with a caption and a picture near the rim at the top.
 * The constructor fixes the angle and base colour, Init then binds the reward and may turn the
 * wedge gold, and Draw reads the resulting state. WheelView creates one view per reward and
 * rotates each by its index.
 */
namespace Kestrune.Views;

/// <summary>One wedge of the wheel with its reward. It covers the whole disc and is drawn pointing up; the wheel rotates it into place.</summary>
public sealed class WheelSectorView : Container
{
    private const float FrameWidth = 3;

    private static readonly SKColor GoldenFrame = new(0xE8, 0x8F, 0x0C);

    private readonly float _degrees;
    private readonly Picture _rewardImage;
    private readonly Label _rewardCountText;
    private SKColor _color;

    public WheelSectorView(float degrees, SKColor color)
    {
        (_degrees, _color) = (degrees, color);
        Width = Height = Length.Fill;
        Children =
        [
            _rewardCountText = new Label { Style = TextStyle.Number, Width = 66, TextAlign = TextAlign.Center, MaxLines = 1, Anchor = Anchor.Top, Margin = new(0, 9, 0, 0) },
            _rewardImage = new Picture { Width = 38, Height = 38, Anchor = Anchor.Top, Margin = new(0, 32, 0, 0) },
        ];
    }

    public WheelRewardData? Reward { get; private set; }

    public void Init(WheelRewardData reward)
    {
        Reward = reward;
        // An unpayable reward may have an unknown type, for which GetSpriteName throws, so its
        // wedge stays without picture and caption.
        if (!reward.IsPayable)
            return;

        _rewardImage.SpriteId = reward.GetSpriteName();
        _rewardCountText.Text = reward.GetSectorName();
        if (reward.IsGoldenSector)
            _color = new(0xFF, 0xD6, 0x6B);
        Redraw();
    }

    protected override void Draw(SKCanvas canvas)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(Size.X / 2, Size.Y / 2);
        // Angles start at the right and grow clockwise, so -90 is up: a 45-degree wedge runs from
        // -112.5 to -67.5.
        builder.ArcTo(SKRect.Create(Size.X, Size.Y), -90 - (_degrees / 2), _degrees, forceMoveTo: false);
        builder.Close();
        using var wedge = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = _color };
        canvas.DrawPath(wedge, paint);

        // Clipped, so that only the inner half of each outline is drawn.
        canvas.Save();
        canvas.ClipPath(wedge, antialias: true);
        paint.Style = SKPaintStyle.Stroke;
        // Clipping halves the 9 wide stroke to 4.5; the white one then covers the outer 1.5 and
        // leaves 3 of gold.
        if (Reward is { IsGoldenSector: true })
        {
            (paint.Color, paint.StrokeWidth) = (GoldenFrame, (FrameWidth * 2) + FrameWidth);
            canvas.DrawPath(wedge, paint);
        }

        (paint.Color, paint.StrokeWidth) = (SKColors.White, FrameWidth);
        canvas.DrawPath(wedge, paint);
        canvas.Restore();
    }
}
