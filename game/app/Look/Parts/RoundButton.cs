namespace Kestrune;

/// <summary>A round icon button with an optional badge.</summary>
public sealed class RoundButton : Button
{
    private readonly Box _disc;
    private readonly Icon _icon;
    private readonly CountBadge _badge;

    public RoundButton()
        : this("")
    {
    }

    public RoundButton(string icon)
    {
        Width = Sizes.Touch;
        Height = Sizes.Touch;
        Children =
        [
            _disc = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Color = Colors.Paper, Shadow = Shadows.Card },
            _icon = new Icon(icon) { Anchor = Anchor.Center },
            _badge = new CountBadge { Anchor = new(new Vector2(1, 0), new Vector2(0.7f, 0.35f)) },
        ];
    }

    public string Icon
    {
        get => _icon.Shape;
        set => _icon.Shape = value;
    }

    public SKColor IconColor
    {
        get => _icon.Color;
        set => _icon.Color = value;
    }

    /// <summary>The disc's colour. Only a white disc has a shadow.</summary>
    public SKColor Color
    {
        get => _disc.Color;
        set
        {
            _disc.Color = value;
            _disc.Shadow = value == Colors.Paper ? Shadows.Card : null;
        }
    }

    public int Count
    {
        get => _badge.Count;
        set => _badge.Count = value;
    }

    /// <summary>The close button in the corner of popups.</summary>
    public static RoundButton Cross() => new(Icons.Close)
    {
        Name = "Close", Width = 34, Height = 34, Anchor = Anchor.TopRight, Margin = new(0, 17, 17, 0),
        Color = Colors.Blush, IconColor = Colors.InkSoft, IconSize = 16,
    };

    /// <summary>A darker one, for popups with a picture in this corner.</summary>
    public static RoundButton CrossOverPicture()
    {
        var cross = Cross();
        (cross.Color, cross.IconColor) = (Colors.Night.WithAlpha(0xB0), SKColors.White);
        return cross;
    }

    public float IconSize
    {
        init => _icon.Width = _icon.Height = value;
    }
}
