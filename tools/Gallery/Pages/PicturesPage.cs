/*
 * Loads two pictures once and shares them among nine named cells in a grid of three by three. Each
 * cell shows one way to scale, tint, alter or arrange a picture, and Cell gives all of them the
 * same frame: the content on top, its name beneath.
 */
using Kestrune.Extensions;
using Kestrune.Views;

namespace Kestrune.Gallery;

/// <summary>All image scaling modes, and layouts that size themselves to their content.</summary>
public sealed class PicturesPage : GalleryPage
{
    public override Node Build()
    {
        // The photo must exist, because its own members are called below to crop and blur it; the
        // coin is only handed on as a sprite.
        var (photo, coin) = (Content.Picture("people/zoe/profile.webp")!, Content.Picture("icons/currencies/Coins.webp"));
        return new GridLayoutMaximiser
        {
            Width = Length.Fill, Height = Length.Fill, Padding = 16, Spacing = 12, Columns = 3, Rows = 3, MaxHeightGrid = 630,
            Children =
            [
                Cell("Contain", new Image { Sprite = photo }),
                Cell("Cover", new Image { Sprite = photo, Fit = Fit.Cover, Corners = Sizes.SmallCorner }),
                Cell("Stretch", new Image { Sprite = coin, Fit = Fit.Stretch }),
                Cell("Tint", new Image { Sprite = photo, Tint = Colors.Gold }),
                Cell("Cropped", new Image { Sprite = photo.Picture.ResampleAndCrop(96, 96).AsSprite() }),
                Cell("Blurred", new Image { Sprite = photo.Blurred(24) }),
                Cell("Turning", new TurningDisc { Sprite = Content.Picture("pieces/wheel.webp"), Turn = 18 }),
                Cell("Fitted", new SizeFitter
                {
                    Children = [new Image { Sprite = photo, Width = 60, Pivot = new(0.5f, 1) }, new Image { Sprite = coin, Width = 32, Pivot = new(0, 0.5f) }],
                }),
                Cell("Beside a picture", new Container
                {
                    Children =
                    [
                        new Image { Sprite = coin, Width = 24, Anchor = Anchor.Center, Position = new(-40, 0) },
                        new CheckTextCenter { Text = "12500", Style = TextStyle.Number, Anchor = Anchor.Center },
                    ],
                }),
            ],
        };
    }

    /// <summary>
    /// Overwrites the width and height of the content, so a size set on it by the caller is lost.
    /// Sizes of nested children remain, such as the photo of 60 and the coin of 32 inside the
    /// fitted cell.
    /// </summary>
    private static Column Cell(string name, Node content)
    {
        (content.Width, content.Height) = (Length.Fill, Length.Fill);
        return new Column { Width = Length.Fill, Height = Length.Fill, Spacing = 4, Align = Align.Center, Children = [content, new Label { Text = name, Style = TextStyle.Tiny }] };
    }
}
