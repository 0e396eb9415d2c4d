/*
 * Derives its style from the shared sparkles and fills its parent both ways, so the bubble's size
 * decides its own.
 */
namespace Kestrune.Views;

/// <summary>Sparkles on a paid message's bubble.</summary>
public sealed class SetVFXSizeInMessage : Particles
{
    private static readonly ParticleStyle Glare = ParticleStyle.Sparkles with { Burst = 3, Rate = 3, Seconds = null };

    public SetVFXSizeInMessage()
        : base(Glare)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Floating = true;
    }
}
