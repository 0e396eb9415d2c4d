namespace Kestrune.Views;

/// <summary>The reaction effect: hearts that rise above everything, for example after a paid answer or a like.</summary>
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

    /// <summary>Restarts the effect if it is still playing.</summary>
    public void PlayReaction() => _reactionEffect.Play();
}
