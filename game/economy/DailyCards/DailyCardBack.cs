namespace Kestrune.Views;

/// <summary>The back of a card: gold paper in a white frame.</summary>
internal sealed class DailyCardBack : Box
{
    public const string SpriteId = "daily_cover_today";

    private const float Frame = 4;

    public DailyCardBack()
    {
        Width = Height = Length.Fill;
        (Color, Corners, Shadow) = (Colors.Paper, Sizes.CardCorner, Shadows.Floating);
        Children = [new Picture { SpriteId = SpriteId, Width = Length.Fill, Height = Length.Fill, Margin = new(Frame), Fit = Fit.Cover, Corners = Sizes.CardCorner - Frame }];
    }
}
