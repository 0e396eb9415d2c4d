namespace Kestrune.Views;

/// <summary>A prize on its way: a copy of a picture or of a text, with a soft glow behind it.</summary>
public sealed class VfxProjectile : Container
{
    private const float GlowReach = 0.35f;

    private static readonly Gradient Glow = Gradient.Radial(new(0.5f), (0, new(0xFF, 0xF3, 0xD1, 0xD0)), (0.35f, new(0xFF, 0xE0, 0x9C, 0x70)), (0.7f, new(0xFF, 0xE0, 0x9C, 0)), (1, new(0xFF, 0xE0, 0x9C, 0)));

    private readonly Box _effectBack;

    private VfxProjectile(Node copy)
    {
        TakesTaps = false;
        CacheAsPicture = true;
        copy.Width = Length.Fill;
        copy.Height = Length.Fill;
        Children = [_effectBack = new Box { Gradient = Glow, Corners = Corners.Round, Anchor = Anchor.Center, Active = false }, copy];
    }

    protected override Edges Bleed => new(Math.Max(Size.X, Size.Y) * GlowReach);

    /// <summary>Shows the first picture in the branch, also one that stands in a text; a text only when there is none.</summary>
    public static VfxProjectile OfPicture(Node source) => new(CopyPicture(source) ?? (Node?)CopyText(source) ?? Nothing(source));

    /// <summary>Shows the first text in the branch as a whole.</summary>
    public static VfxProjectile OfText(Node source) => new(CopyText(source) ?? (Node?)CopyPicture(source) ?? Nothing(source));

    public void ShowEffectBack()
    {
        var side = Math.Max(Size.X, Size.Y) * (1 + (GlowReach * 2));
        (_effectBack.Width, _effectBack.Height) = (side, side);
        _effectBack.Active = true;
    }

    private static Image? CopyPicture(Node source) => source switch
    {
        Image { Sprite: { } sprite } image => new() { Sprite = sprite, Fit = image.Fit, Focus = image.Focus, Corners = image.Corners, Tint = image.Tint },
        Label label when RichText.Parse(label.Text, 1).Find(static span => span.Sprite is not null) is { Sprite: { } name } => new() { Sprite = InlineSprites.Find(name) },
        Container container => container.Children.Where(static child => child.Active).Select(CopyPicture).FirstOrDefault(static copy => copy is not null),
        _ => null,
    };

    private static Label? CopyText(Node source) => source switch
    {
        Label { Text.Length: > 0 } label => new() { Text = label.Text, Style = label.Style, Color = label.Color, TextAlign = label.TextAlign, MaxLines = label.MaxLines },
        Container container => container.Children.Where(static child => child.Active).Select(CopyText).FirstOrDefault(static copy => copy is not null),
        _ => null,
    };

    private static Container Nothing(Node source)
    {
        Log.Warning($"{source} shows nothing that could fly.");
        return new();
    }
}
