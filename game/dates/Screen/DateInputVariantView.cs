namespace Kestrune.Views;

/// <summary>An answer on a date. Hearts rise from an intimate one.</summary>
public sealed class DateInputVariantView : InputVariantView
{
    /// <summary>Lines are tapped away in the same part of the screen: one tap too many must not buy an answer.</summary>
    private const double GuardSeconds = 0.4;

    private static readonly ParticleStyle Hearts = ParticleStyle.Hearts with
    {
        Burst = 2,
        Rate = 3,
        Seconds = null,
        Size = new(8, 14),
        Speed = new(15, 35),
        Life = new(0.8f, 1.4f),
    };

    private Tween? _guard;

    public override void SetInputData(MessageVariant variant)
    {
        base.SetInputData(variant);
        _guard?.Stop();
        Interactable = false;
        _guard = this.Sequence().Wait(GuardSeconds).Do(() => Interactable = true).Play();
        if (variant is not DateMessageVariant { SexEffect: true })
            return;

        var specialEffect = new Particles(Hearts) { Name = "Intimate", Width = Length.Fill, Height = 8, Margin = new(24, 0), TakesTaps = false };
        Add(specialEffect);
        specialEffect.Play();
    }
}
