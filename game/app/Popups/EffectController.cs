namespace Kestrune.Views;

/// <summary>Hearts that rise over whatever is open: after a bold answer, a like, a photo scratched clear.</summary>
public sealed class EffectController : Container
{
    private readonly Particles _reactionEffect;

    public EffectController()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;
        Children = [_reactionEffect = new Particles(ParticleStyle.Hearts) { Width = 200, Height = 80, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 190) }];
    }

    /// <summary>From its start, also while the last one still runs.</summary>
    public void PlayReaction() => _reactionEffect.Play();
}
