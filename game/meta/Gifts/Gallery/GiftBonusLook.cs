namespace Kestrune.Views;

/// <summary>One look of the bonus button, the room date or the totem: a disc with a lock and one chain for each photo.</summary>
internal sealed class GiftBonusLook : Container
{
    private const float DiscSize = 92;
    private const float ChainLength = 32;

    private readonly Box _disc;
    private readonly Image _picture;
    private readonly Shine _shine;

    /// <param name="picture">The name of an inline picture.</param>
    /// <param name="slots">The directions from the centre to the photos.</param>
    public GiftBonusLook(string picture, IEnumerable<Vector2> slots)
    {
        Width = Height = DiscSize;
        Chains = [.. slots.Select(static way => new ChainView
        {
            Width = ChainLength, Position = Vector2.Normalize(way) * ((DiscSize / 2) - 10), Rotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)),
        })];
        Children =
        [
            _disc = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Gradient = Gradients.VioletButton, Shadow = Shadows.Floating },
            _picture = new Image { Sprite = InlineSprites.Find(picture), Width = 54, Height = 54, Anchor = Anchor.Center },
            _shine = new Shine { Corners = Corners.Round },
            .. Chains,
            Effect = new EffectUnLockGift(isFullPlayEffect: false),
            Lock = new Box
            {
                Width = 30, Height = 30, Corners = Corners.Round, Color = Colors.Paper, Shadow = Shadows.Small, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, -8),
                Children = [new Icon(Icons.Lock) { Width = 17, Height = 17, Color = Colors.Violet, Anchor = Anchor.Center }],
            },
        ];
        SetHighlight(false);
    }

    public IReadOnlyList<ChainView> Chains { get; }

    public EffectUnLockGift Effect { get; }

    public Node Lock { get; }

    /// <summary>Transparent, not inactive: each chain's own effect must still be able to run.</summary>
    public void ShowChains(bool isShown)
    {
        foreach (var chain in Chains)
            chain.Alpha = isShown ? 1 : 0;
    }

    public void SetDimmed(bool isDimmed) => _picture.Alpha = isDimmed ? 0.6f : 1;

    /// <summary>A gold rim and a shine while the bonus waits to be taken.</summary>
    public void SetHighlight(bool isOn)
    {
        _disc.Border = new(isOn ? Colors.Gold : Colors.Paper, 4);
        if (isOn)
            _shine.PlayEvery(Motion.ShineEvery);
        else
            _shine.Stop();
    }
}
