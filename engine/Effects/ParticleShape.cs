/*
 * Draws each particle shape once as a small white picture and keeps it for later use. Find returns
 * the cached sprite or renders the outline from SVG path data. Particles asks for a sprite per
 * particle and groups its drawing by picture, so pieces of one shape share a draw call.
 */
using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>A particle's shape.</summary>
public enum ParticleShape
{
    /// <summary>
    /// The zero value, and so the shape of a style that sets none.
    /// </summary>
    Dot,
    Heart,

    /// <summary>A sparkle with four points.</summary>
    Star,
}

internal static class ParticleShapes
{
    private const int Pixels = 48;

    private static readonly ConcurrentDictionary<ParticleShape, Sprite> Sprites = new();

    public static Sprite Find(ParticleShape shape) => Sprites.GetOrAdd(shape, static shape =>
    {
        using var surface = SKSurface.Create(new SKImageInfo(Pixels, Pixels, SKColorType.Bgra8888, SKAlphaType.Premul));
        // White, because Particles multiplies the picture by each piece's colour, which then
        // appears unaltered.
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        surface.Canvas.Clear(SKColors.Transparent);
        // Maps the outlines' unit square to the picture: 0.5 lands on pixel 24 of 48.
        surface.Canvas.Scale(Pixels);
        using var outline = SKPath.ParseSvgPathData(Outline(shape));
        surface.Canvas.DrawPath(outline, paint);
        return new Sprite(surface.Snapshot());
    });

    /// <summary>SVG path data in a unit square.</summary>
    private static string Outline(ParticleShape shape) => shape switch
    {
        ParticleShape.Heart => "M.5 .9C.2 .68 .05 .5 .05 .32C.05 .17 .16 .08 .28 .08C.38 .08 .46 .14 .5 .22C.54 .14 .62 .08 .72 .08C.84 .08 .95 .17 .95 .32C.95 .5 .8 .68 .5 .9Z",
        ParticleShape.Star => "M.5 .02C.54 .36 .64 .46 .98 .5C.64 .54 .54 .64 .5 .98C.46 .64 .36 .54 .02 .5C.36 .46 .46 .36 .5 .02Z",
        _ => "M.5 .05A.45 .45 0 1 1 .499 .05Z",
    };
}
