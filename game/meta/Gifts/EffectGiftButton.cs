namespace Kestrune.Views;

/// <summary>The picture on a gift button; a lock until the photos can be seen.</summary>
public sealed class EffectGiftButton : Container
{
    private const double BurstSeconds = 0.1;
    private const double FadeSeconds = 0.5;

    private readonly Image _picture;
    private readonly Icon _lockImage;
    private readonly Particles _effectUnLock;

    /// <param name="picture">The name of an inline picture.</param>
    public EffectGiftButton(string picture)
    {
        Width = Height = 26;
        Children =
        [
            _picture = new Image { Sprite = InlineSprites.Find(picture), Width = Length.Fill, Height = Length.Fill },
            _lockImage = new Icon(Icons.Lock) { Color = Colors.InkSoft, Width = 22, Height = 22, Anchor = Anchor.Center },
            _effectUnLock = new Particles(ParticleStyle.Sparkles) { Width = Length.Fill, Height = Length.Fill },
        ];
    }

    public void SettingsButton(bool isUnlock)
    {
        _picture.Active = isUnlock;
        _lockImage.Active = !isUnlock;
        _lockImage.Alpha = 1;
    }

    /// <summary>The lock bursts. False when there is none, or when the screen has closed meanwhile.</summary>
    public async Task<bool> PlayUnlock()
    {
        if (!_lockImage.Live || _effectUnLock.Playing)
            return false;

        _effectUnLock.Play();
        return await Stage!.Frames.Delay(BurstSeconds, Lifetime.Token) && await _lockImage.FadeTo(0, FadeSeconds);
    }
}
