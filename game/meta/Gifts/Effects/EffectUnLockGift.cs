/*
 * Plays the breaking of a chain that belongs to the caller. SetChain names the chain, then
 * PlayEffect flashes it, lays two half-length copies over it, fades it out and lets the copies fly
 * apart with sparkles. The halves, the particles and the lock are reused by every play, so plays
 * must not overlap. A chain that was broken ends inactive with full alpha, so its owner can show
 * it again with Active alone.
 */
namespace Kestrune.Views;

/// <summary>Breaks a chain: it flashes, then its halves fly apart. The full effect also shows a lock, which springs open.</summary>
public sealed class EffectUnLockGift : Container
{
    private const double FlashSeconds = 0.1;
    private const double BreakSeconds = 0.05;
    private const double FlySeconds = 0.5;
    private const float FlyDistance = 25;

    private static readonly SKColor FlashColor = new(165, 218, 255);

    private readonly bool _isFullPlayEffect;
    private readonly Container _halves;
    private readonly ChainView _chainBigLeft;
    private readonly ChainView _chainBigRight;
    private readonly Box _lockBackground;
    private readonly Icon _lockImage;
    private readonly Particles _particles;
    private ChainView? _chain;

    public EffectUnLockGift(bool isFullPlayEffect)
    {
        _isFullPlayEffect = isFullPlayEffect;
        Width = Height = Length.Fill;
        TakesTaps = false;
        Children =
        [
            _halves = new Container
            {
                Anchor = Anchor.Center, Active = false,
                Children = [_chainBigLeft = new ChainView { Anchor = Anchor.Left }, _chainBigRight = new ChainView { Anchor = Anchor.Right }],
            },
            _lockBackground = new Box { Width = 32, Height = 32, Corners = Corners.Round, Color = Colors.InkSoft, Anchor = Anchor.Center, Active = isFullPlayEffect },
            _lockImage = new Icon(Icons.Lock) { Width = 18, Height = 18, Color = SKColors.White, Anchor = Anchor.Center, Active = isFullPlayEffect },
            _particles = new Particles(ParticleStyle.Sparkles) { Width = 40, Height = 40, Anchor = Anchor.Center },
        ];
    }

    /// <param name="chain">A sibling of this effect, anchored at the centre.</param>
    public void SetChain(ChainView chain) => _chain = chain;

    /// <summary>Shows or hides the closed lock at once.</summary>
    public void ShowLock(bool isShown)
    {
        // Undoes everything that OpenLock changes (shape, scale and both alphas), so the effect
        // can be played again after it.
        _lockBackground.Active = _lockImage.Active = isShown;
        _lockBackground.Alpha = _lockImage.Alpha = 1;
        (_lockImage.Shape, _lockImage.Scale) = (Icons.Lock, Vector2.One);
    }

    /// <summary>False if the screen closed before the end.</summary>
    public async Task<bool> PlayEffect()
    {
        // A local copy keeps one play on one chain even if SetChain is called during an await. A
        // missing chain throws into the returned task, not at the call.
        var chain = _chain ?? throw new InvalidOperationException("The effect has no chain to break.");
        if (!await chain.ColorTo(() => chain.Color, FlashColor, color => chain.Color = color, FlashSeconds).Repeat(4, thereAndBack: true))
            return false;

        // Must come before the chain fades, because the halves take over its size, place and
        // rotation while it is still visible.
        ShowHalvesOf(chain);
        // These three run beside the awaited fade below. The halves appear in the same 0.05
        // seconds in which the whole chain disappears, so one seems to turn into the other.
        _ = _chainBigLeft.MoveXTo(-FlyDistance, FlySeconds);
        _ = _chainBigRight.MoveXTo(FlyDistance, FlySeconds);
        _ = _halves.FadeTo(1, BreakSeconds).Ease(Easing.InQuad);
        if (!await chain.FadeTo(0, BreakSeconds).Ease(Easing.InQuad))
            return false;

        (chain.Active, chain.Alpha) = (false, 1);
        _particles.Play();
        if (_isFullPlayEffect)
            OpenLock();
        // With a lock, the wait of 0.05 makes this fade end at 0.55 seconds, together with the
        // lock's own delayed animations. Without it the fade takes 0.5.
        return await _halves.FadeTo(0, FlySeconds).Ease(Easing.InQuad).Delay(_isFullPlayEffect ? BreakSeconds : 0).Then(() => _halves.Active = false);
    }

    private void ShowHalvesOf(ChainView chain)
    {
        (_halves.Width, _halves.Height, _halves.Rotation) = (chain.Size.X, chain.Size.Y, chain.Rotation);
        // A plain copy of the position works only because the chain, the halves and the particles
        // are all anchored at the centre.
        _halves.Position = _particles.Position = chain.Position;
        (_halves.Active, _halves.Alpha) = (true, 0);
        // A chain of 32 becomes two of 16. The positions go back to zero because the last play
        // left the halves 25 to each side.
        _chainBigLeft.Width = _chainBigRight.Width = chain.Size.X / 2;
        _chainBigLeft.Position = _chainBigRight.Position = Vector2.Zero;
    }

    private void OpenLock()
    {
        _lockImage.Shape = Icons.Unlocked;
        // The background goes in 0.1 seconds, while the open lock grows and fades for 0.5. Nothing
        // waits here; PlayEffect's last fade covers the time.
        _lockBackground.FadeTo(0, FlashSeconds);
        _lockImage.ScaleTo(1.5f, FlySeconds).Delay(BreakSeconds);
        _lockImage.FadeTo(0, FlySeconds).Ease(Easing.InQuad).Delay(BreakSeconds);
    }
}
