namespace Kestrune.Engine;

/// <summary>A range from which each particle picks a random value.</summary>
public readonly record struct Spread(float From, float To)
{
    public static implicit operator Spread(float value) => new(value, value);

    internal float Pick(Random random) => From + ((To - From) * random.NextSingle());
}

/// <summary>How particles are emitted, move and expire. Lengths are in units, times in seconds, angles in degrees (0 is up, 90 is right).</summary>
public sealed record ParticleStyle
{
    /// <summary>Hearts that rise and fade.</summary>
    public static ParticleStyle Hearts { get; } = new()
    {
        Shape = ParticleShape.Heart, Colors = [new(216, 30, 91), new(240, 96, 127)],
        Burst = 12, Life = new(0.8f, 1.5f), Size = new(10, 22), Speed = new(60, 150), Angle = new(-35, 35), Spin = new(-40, 40), Fall = -30,
    };

    /// <summary>Sparkles that flash up all over the area.</summary>
    public static ParticleStyle Sparkles { get; } = new()
    {
        Shape = ParticleShape.Star, Colors = [SKColors.White, new(255, 224, 140)],
        Burst = 6, Rate = 14, Seconds = 1, Life = new(0.35f, 0.7f), Size = new(6, 16), Speed = new(0, 8), Angle = new(0, 360),
    };

    public ParticleShape Shape { get; init; }

    public IReadOnlyList<SKColor> Colors { get; init; } = [SKColors.White];

    /// <summary>Particles emitted at the start.</summary>
    public int Burst { get; init; }

    /// <summary>Particles emitted per second after the burst.</summary>
    public float Rate { get; init; }

    /// <summary>How long emission lasts; null is endless.</summary>
    public double? Seconds { get; init; } = 0;

    public Spread Life { get; init; } = 1;

    public Spread Size { get; init; } = 12;

    public Spread Speed { get; init; } = 100;

    public Spread Angle { get; init; } = new(0, 360);

    /// <summary>Degrees per second.</summary>
    public Spread Spin { get; init; }

    /// <summary>Gravity, in units per second squared.</summary>
    public float Fall { get; init; }

    /// <summary>Air resistance: the rate of exponential slowdown.</summary>
    public float Drag { get; init; }
}
