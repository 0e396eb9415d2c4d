/*
 * Shows the state of the gallery's bonus and animates its changes. SetButton chooses the kind,
 * SetLocked and SetHighlight set the state at once, and FadeLock goes from locked to open with an
 * animation. BreakChain lends one of the chains to the single shared effect, so breaks must run
 * one after another. SetButton has to come before SetLocked and FadeLock, because both read
 * IsTotem to decide about the tick.
 */
namespace Kestrune.Views;

/// <summary>The reward in the middle of the board, a room date or a totem upgrade. One chain for each photo holds it until that is bought.</summary>
public sealed class GiftBonusButton : Button
{
    private const float DiscSize = 92;
    private const float ChainLength = 32;
    private const double LockSeconds = 0.5;

    private readonly Box _disc;
    private readonly Image _picture;
    private readonly Shine _shine;
    private readonly ChainView[] _chains;
    private readonly EffectUnLockGift _effect;
    private readonly Box _lock;
    private readonly CheckMark _totemUnLockTick;

    /// <param name="slots">The directions from the centre to the photos.</param>
    public GiftBonusButton(IEnumerable<Vector2> slots)
    {
        Name = "Bonus";
        Width = Height = DiscSize;
        // Each chain lies 46 - 10 = 36 from the centre and points at its photo. For a photo at
        // (125, -53) that is about (33, -14), turned by -23 degrees. The index matches the order
        // of the slots.
        _chains = [.. slots.Select(static way => new ChainView
        {
            Width = ChainLength, Position = Vector2.Normalize(way) * ((DiscSize / 2) - 10), Rotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)),
        })];
        Children =
        [
            _disc = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Gradient = Gradients.VioletButton, Shadow = Shadows.Floating },
            _picture = new Image { Width = 54, Height = 54, Anchor = Anchor.Center },
            _shine = new Shine { Corners = Corners.Round },
            .. _chains,
            _effect = new EffectUnLockGift(isFullPlayEffect: false),
            _lock = new Box
            {
                Width = 30, Height = 30, Corners = Corners.Round, Color = Colors.Paper, Shadow = Shadows.Small, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, -8),
                Children = [new Icon(Icons.Lock) { Width = 17, Height = 17, Color = Colors.Violet, Anchor = Anchor.Center }],
            },
            _totemUnLockTick = new CheckMark(Colors.MintText, 26) { Anchor = Anchor.Bottom, Margin = new(0, 0, 0, -6), Active = false },
        ];
        // Needs the disc and the shine, so it can run only after Children has created them.
        SetHighlight(false);
    }

    public bool IsTotem { get; private set; }

    /// <summary>
    /// The lock's visibility is the state itself; there is no separate flag to keep in step.
    /// </summary>
    public bool IsLocked => _lock.Active;

    public void SetButton(bool isTotem)
    {
        IsTotem = isTotem;
        _picture.Sprite = InlineSprites.Find(isTotem ? "totem" : "crown");
    }

    /// <summary>
    /// Sets Active alone, which is enough because the effect restores a broken chain's alpha to 1.
    /// </summary>
    public void ShowChain(int slot, bool isShown) => _chains[slot].Active = isShown;

    public Task<bool> BreakChain(int slot)
    {
        _effect.SetChain(_chains[slot]);
        return _effect.PlayEffect();
    }

    public void SetLocked(bool isLocked)
    {
        (_lock.Active, _lock.Alpha) = (isLocked, 1);
        // The tick stands for an unlocked totem; a room date shows none.
        _totemUnLockTick.Active = IsTotem && !isLocked;
    }

    /// <summary>A gold rim and a shine while the bonus waits to be taken.</summary>
    public void SetHighlight(bool isOn)
    {
        _disc.Border = new(isOn ? Colors.Gold : Colors.Paper, 4);
        if (isOn)
            _shine.PlayEvery(Motion.ShineEvery);
        else
            _shine.Stop();
    }

    /// <summary>False if the screen closed before the end.</summary>
    public async Task<bool> FadeLock()
    {
        if (!await _lock.FadeTo(0, LockSeconds))
            return false;

        // Also puts the lock's alpha back to 1, now that it is inactive, and turns on the tick for
        // a totem.
        SetLocked(false);
        SetHighlight(true);
        // The tick has to start from nothing to grow in. For a room date it is inactive, so the
        // method returns true without waiting.
        _totemUnLockTick.Scale = Vector2.Zero;
        return !IsTotem || await _totemUnLockTick.ScaleTo(1, LockSeconds).Ease(Easing.OutBack);
    }

    protected override void OnEnabledChanged(bool enabled) => _picture.Alpha = enabled ? 1 : 0.6f;
}
