/*
 * Stacks a tier's picture, a dark gradient and the caller's content in one container as wide as
 * its parent; the picture is chosen afterwards through SpriteId.
 */
namespace Kestrune.Views;

/// <summary>A tier's banner, darkened so that white text is readable on every tier's colour.</summary>
public sealed class LeagueBanner : Container
{
    private static readonly Gradient Shade = Gradient.Linear(90, (0, Colors.Night.WithAlpha(0x10)), (1, Colors.Night.WithAlpha(0x68)));

    private readonly Picture _picture;

    public LeagueBanner(float corner, Node content)
    {
        Width = Length.Fill;
        // The order matters: the shade covers the picture, and the content comes last so that it
        // is not darkened.
        Children =
        [
            _picture = new Picture { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Corners = corner },
            new Box { Width = Length.Fill, Height = Length.Fill, Gradient = Shade, Corners = corner },
            content,
        ];
    }

    public string SpriteId
    {
        set => _picture.SpriteId = value;
    }
}
