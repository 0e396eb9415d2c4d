namespace Kestrune.Engine;

/// <summary>A soft shadow below a box.</summary>
public sealed record Shadow(SKColor Color, float Blur, float Down = 0, float Grow = 0)
{
    public Edges Reach
    {
        get
        {
            var around = Blur * 1.5f + Grow;
            return new(around, Math.Max(0, around - Down), around, around + Down);
        }
    }
}
