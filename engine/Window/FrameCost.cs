namespace Kestrune.Engine;

/// <summary>The time that one turn of the main loop took, without its sleep.</summary>
/// <param name="Logic">Input, game code, tweens and layout.</param>
/// <param name="Drawing">Painting the dirty rectangles.</param>
/// <param name="Presenting">Handing them to the window system.</param>
/// <param name="Redrawn">The dirty rectangles, in pixels; none if nothing had changed.</param>
public sealed record FrameCost(TimeSpan Logic, TimeSpan Drawing, TimeSpan Presenting, SKRectI[] Redrawn)
{
    public TimeSpan Total => Logic + Drawing + Presenting;
}
