namespace Kestrune.Views;

/// <summary>An answer on a date. Hearts rise from an intimate one.</summary>
public sealed class DateInputVariantView : InputVariantView
{
    private static readonly ParticleStyle Hearts = ParticleStyle.Hearts with
    {
        Burst = 2,
        Rate = 3,
        Seconds = null,
        Size = new(8, 14),
        Speed = new(15, 35),
        Life = new(0.8f, 1.4f),
    };

    /// <summary>The scene behind the answers is new, too.</summary>
    protected override double QuestionSeconds => 1.5;

    public override void SetInputData(MessageVariant variant)
    {
        base.SetInputData(variant);
        if (variant is not DateMessageVariant { SexEffect: true })
            return;

        var specialEffect = new Particles(Hearts) { Name = "Intimate", Width = Length.Fill, Height = 8, Margin = new(24, 0), TakesTaps = false };
        Add(specialEffect);
        specialEffect.Play();
    }
}
