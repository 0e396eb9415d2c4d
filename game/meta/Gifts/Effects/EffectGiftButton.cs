namespace Kestrune.Views;

/// <summary>The picture on a gift button. Until the gallery opens it is pale and wears a lock.</summary>
public sealed class EffectGiftButton : Container
{
    private const double BurstSeconds = 0.1;
    private const double FadeSeconds = 0.5;
    private const float LockedAlpha = 0.45f;

    private readonly Image _picture;
    private readonly Box _lockImage;
    private readonly Particles _effectUnLock;

    /// <param name="picture">The name of an inline picture.</param>
    /// <param name="lockOffset">How far the lock sticks out at the upper right.</param>
    public EffectGiftButton(string picture, float lockOffset)
    {
        Width = Height = 26;
        Children =
        [
            _picture = new Image { Sprite = InlineSprites.Find(picture), Width = Length.Fill, Height = Length.Fill },
            _lockImage = new Box
            {
                Width = 20, Height = 20, Corners = Corners.Round, Color = Colors.InkSoft, Anchor = Anchor.Center, Position = new(lockOffset, -lockOffset),
                Children = [new Icon(Icons.Lock) { Color = SKColors.White, Width = 12, Height = 12, Anchor = Anchor.Center }],
            },
            _effectUnLock = new Particles(ParticleStyle.Sparkles) { Width = Length.Fill, Height = Length.Fill },
        ];
    }

    /// <summary>The button's shine, which plays while the gallery is unlocked but not yet visited. Null if the button has its own highlight.</summary>
    public Shine? WaitOpenEffect { get; init; }

    /// <param name="isUnlock">The gallery can be opened.</param>
    /// <param name="isOpen">The player has visited it.</param>
    public void SettingsButton(bool isUnlock, bool isOpen = true)
    {
        _picture.Alpha = isUnlock ? 1 : LockedAlpha;
        _lockImage.Active = !isUnlock;
        _lockImage.Alpha = 1;
        if (isUnlock && !isOpen)
            PlayWaitOpen();
        else
            WaitOpenEffect?.Stop();
    }

    public void PlayWaitOpen() => WaitOpenEffect?.PlayEvery(Motion.ShineEvery);

    /// <summary>The lock bursts. False when there is none, or when the screen has closed meanwhile.</summary>
    public async Task<bool> PlayUnlock()
    {
        if (!_lockImage.Live || _effectUnLock.Playing)
            return false;

        _effectUnLock.Play();
        if (!await Stage!.Frames.Delay(BurstSeconds, Lifetime.Token) || !await _lockImage.FadeTo(0, FadeSeconds))
            return false;

        SettingsButton(isUnlock: true, isOpen: false);
        return true;
    }
}
