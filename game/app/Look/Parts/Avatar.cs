namespace Kestrune;

/// <summary>A round portrait with an optional white ring and online indicator.</summary>
public sealed class Avatar : Container
{
    private readonly Box _back;
    private readonly Image _picture;
    private readonly Box _dot;

    public Avatar(float size)
    {
        Width = Height = size;
        var dot = size >= Sizes.Touch ? 14 : 10;
        Children =
        [
            _back = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Color = Colors.Empty },
            _picture = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Corners = Corners.Round },
            _dot = new Box
            {
                Width = dot, Height = dot, Corners = Corners.Round, Border = new(Colors.Paper, 2), Active = false,
                Anchor = new(new Vector2(0.86f), new Vector2(0.5f)),
            },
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
            _picture.Margin = value;
        }
    }

    /// <summary>Null hides the indicator.</summary>
    public bool? Online
    {
        set
        {
            _dot.Active = value is not null;
            _dot.Color = value is true ? Colors.Mint : Colors.Away;
        }
    }
}
