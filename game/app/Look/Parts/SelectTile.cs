namespace Kestrune;

/// <summary>A selectable card: white, or tinted with a rose border when selected.</summary>
public class SelectTile : Toggle
{
    protected static readonly Border Selected = new(Colors.Rose, 3);

    private readonly Box _box;

    public SelectTile()
    {
        _box = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Sizes.CardCorner, Color = Colors.Paper, Shadow = Shadows.Card };
        Add(_box);
    }

    /// <summary>The tile's content, centred unless it has an anchor.</summary>
    public Node Content
    {
        init
        {
            if (!value.Anchor.IsSet)
                value.Anchor = Anchor.Center;
            Add(value);
        }
    }

    protected override void OnChanged(bool on, bool animated)
    {
        _box.Color = on ? Colors.RoseTint : Colors.Paper;
        _box.Border = on ? Selected : null;
        _box.Shadow = on ? null : Shadows.Card;
    }
}
