/*
 * Puts two dark boxes in a column, each filled by one particle effect that has been started before
 * the page is returned.
 */
namespace Kestrune.Gallery;

/// <summary>Hearts, sparkles and confetti. Take its picture after 0.5 seconds.</summary>
public sealed class ParticlesPage : GalleryPage
{
    public override Node Build()
    {
        return new Column
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Align = Align.Center,
            Justify = Justify.Between,
            Padding = 90,
            Children = [Flying(ParticleStyle.Hearts), Flying(ParticleStyle.Sparkles)],
        };
    }

    private static Container Flying(ParticleStyle style)
    {
        // The effect has no size of its own here: it fills the box of 160 by 70 made below.
        var particles = new Particles(style) { Width = Length.Fill, Height = Length.Fill };
        particles.Play();
        return new Box { Width = 160, Height = 70, Color = Colors.Night, Corners = 20, Children = [particles] };
    }
}
