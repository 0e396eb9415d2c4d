namespace Kestrune.Views;

/// <summary>A white disc that rises over the top edge of a popup's panel, with a face or a picture on it.</summary>
public sealed class HeroDisc : Box
{
    private const float Ring = 6;

    /// <param name="tint">The colour behind the content; by default gold.</param>
    public HeroDisc(float size, Node content, SKColor? tint = null)
    {
        Width = Height = size;
        Anchor = Anchor.Top;
        Margin = new(0, -size / 2, 0, 0);
        Color = Colors.Paper;
        Corners = Corners.Round;
        Shadow = Shadows.Floating;
        Children = [new Box { Width = size - (2 * Ring), Height = size - (2 * Ring), Anchor = Anchor.Center, Color = tint ?? Colors.GoldTint, Corners = Corners.Round, Children = [content] }];
    }

    /// <summary>A reward picture, sized for the disc.</summary>
    public static Picture PictureOf(string spriteId) => new() { SpriteId = spriteId, Width = 76, Height = 76, Anchor = Anchor.Center };
}
