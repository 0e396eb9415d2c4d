namespace Kestrune.Views;

/// <summary>Sparkles on a message that was paid for. The layout stretches them over the bubble they are added to, whatever its text makes of it.</summary>
public sealed class SetVFXSizeInMessage : Particles
{
    private static readonly ParticleStyle Glare = ParticleStyle.Sparkles with { Burst = 3, Rate = 10, Seconds = 0.6 };

    public SetVFXSizeInMessage()
        : base(Glare)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Floating = true;
    }
}
