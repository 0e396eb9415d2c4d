/*
 * Builds the small node that flies in a reward animation. A factory searches the source node depth
 * first for something to show, preferring a picture or a text and falling back to the other, and
 * wraps a fresh copy in a projectile. The copy and the glow both start inactive, so the caller
 * sizes and places the projectile, activates its content, and only then asks for the glow.
 */
namespace Kestrune.Views;

/// <summary>A flying copy of a picture or of a label, with a soft glow behind it.</summary>
public sealed class VfxProjectile : Container
{
    private const float GlowReach = 0.35f;

    private static readonly Gradient Glow = Gradient.Radial(new(0.5f), (0, new(0xFF, 0xF3, 0xD1, 0xD0)), (0.35f, new(0xFF, 0xE0, 0x9C, 0x70)), (0.7f, new(0xFF, 0xE0, 0x9C, 0)), (1, new(0xFF, 0xE0, 0x9C, 0)));

    private readonly Box _effectBack = new() { Gradient = Glow, Corners = Corners.Round, Anchor = Anchor.Center, Active = false };
    /// <summary>
    /// At most one of these two is set, so callers can activate both kinds without knowing which
    /// was copied.
    /// </summary>
    private Image? _image;
    private Label? _copyText;

    private VfxProjectile()
    {
        TakesTaps = false;
        CacheAsPicture = true;
        Children = [_effectBack];
    }

    protected override Edges Bleed => new(Math.Max(Size.X, Size.Y) * GlowReach);

    /// <summary>Copies the first image or inline sprite under the node, or its first label if there is none.</summary>
    public static VfxProjectile OfPicture(Node source) => Create(source, CopyPicture(source) ?? (Node?)CopyText(source));

    /// <summary>Copies the first label under the node, or its first image if there is none.</summary>
    public static VfxProjectile OfText(Node source) => Create(source, CopyText(source) ?? (Node?)CopyPicture(source));

    public void SetActive(bool isActive) => _image?.Active = isActive;

    public void SetActiveText(bool isActive) => _copyText?.Active = isActive;

    public void ShowEffectBack()
    {
        // Reads the laid-out size, so size the projectile first. A 100 by 60 copy gets a 170 by
        // 170 glow, reaching 35 past each end of the longer side.
        var side = Math.Max(Size.X, Size.Y) * (1 + (GlowReach * 2));
        (_effectBack.Width, _effectBack.Height) = (side, side);
        _effectBack.Active = true;
    }

    /// <summary>
    /// Inactive children are skipped, but the source itself may be inactive. An image without a
    /// sprite gives null, and the search moves on to the next sibling.
    /// </summary>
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

    private static VfxProjectile Create(Node source, Node? copy)
    {
        var projectile = new VfxProjectile();
        // An empty projectile is still returned, so the flight runs and its completion actions
        // still happen.
        if (copy is null)
            Log.Warning($"{source} shows nothing that could fly.");
        else
            projectile.Init(copy);

        return projectile;
    }

    /// <summary>The copy stays hidden until the flight starts.</summary>
    private void Init(Node copy)
    {
        (_image, _copyText) = (copy as Image, copy as Label);
        // Filling makes the copy follow the size given to the projectile.
        copy.Width = copy.Height = Length.Fill;
        copy.Active = false;
        Add(copy);
    }
}
