/*
 * Stacks a coloured disc, a round picture and an online dot in a square of fixed size. The disc
 * shows wherever the picture does not cover it: as a placeholder without a picture, and as the
 * ring once Ring insets the picture.
 */
namespace Kestrune;

/// <summary>A round portrait with an optional white ring and online indicator.</summary>
public sealed class Avatar : Container
{
    private readonly Box _back;
    private readonly Image _picture;
    private readonly OnlineDot _dot;

    public Avatar(float size)
    {
        Width = Height = size;
        Children =
        [
            _back = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Color = Colors.Empty },
            _picture = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Corners = Corners.Round },
            _dot = new OnlineDot(size >= Sizes.Touch ? 14 : 10, ring: 2) { Active = false, Anchor = new(new Vector2(0.86f), new Vector2(0.5f)) },
        ];
    }

    public Sprite? Picture
    {
        get => _picture.Sprite;
        set => _picture.Sprite = value;
    }

    /// <summary>The width of the white ring.</summary>
    public float Ring
    {
        init
        {
            _back.Color = Colors.Paper;
            _back.Shadow = Shadows.Floating;
            // The ring is taken from the picture, not added outside: a size of 60 with a ring of 3
            // leaves a picture of 54.
            _picture.Margin = value;
        }
    }

    /// <summary>Null hides the indicator.</summary>
    public bool? Online
    {
        set
        {
            // Three states: null hides the dot, false shows it as offline and true as online.
            _dot.Active = value is not null;
            _dot.IsOnline = value is true;
        }
    }
}
