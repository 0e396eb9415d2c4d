namespace Kestrune;

/// <summary>A tick on a disc: chosen is rose, done is green.</summary>
public sealed class CheckMark : Box
{
    public CheckMark(SKColor color, float size = 22)
    {
        Width = Height = size;
        Corners = Corners.Round;
        Color = color;
        Children = [new Icon(Icons.Check) { Width = size * 0.55f, Height = size * 0.55f, Color = SKColors.White, Anchor = Anchor.Center }];
    }
}
