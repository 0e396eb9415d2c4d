/*
 * Wraps one centred single-line label in a round pill 20 high.
 */
namespace Kestrune;

/// <summary>A word on a small pill: "New", "VIP".</summary>
public sealed class Tag : Box
{
    private readonly Label _label;

    public Tag(SKColor color, SKColor text)
    {
        Color = color;
        Corners = Corners.Round;
        Height = 20;
        Children = [_label = new Label { Style = TextStyle.Tiny.In(text), Anchor = Anchor.Center, Margin = new(8, 0), MaxLines = 1 }];
    }

    /// <summary>
    /// Each read builds a separate tag, so callers can add it to different parents. The caller
    /// still has to set Text.
    /// </summary>
    public static Tag New => new(Colors.Rose, SKColors.White);

    public static Tag Vip => new(Colors.VioletTint, new(0x5B, 0x2F, 0xBF));

    public string Text
    {
        get => _label.Text;
        set => _label.Text = value;
    }
}
