namespace Kestrune;

/// <summary>A check mark on a disc: rose for selected, green for done.</summary>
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
