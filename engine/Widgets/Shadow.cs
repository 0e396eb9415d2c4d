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

    /// <summary>Draws it for a box whose top left is at zero.</summary>
    public void Draw(SKCanvas canvas, Vector2 size, Corners corners, float alpha = 1) => ShadowPictures.Draw(canvas, this, size, corners, alpha);
}
