/*
 * Builds a fixed row of boxes once, then shows progress only by resizing and recolouring them
 * whenever Step is set.
 */
namespace Kestrune.Views;

/// <summary>A page indicator: one dot for each step, the current one highlighted.</summary>
internal sealed class StepDots : Row
{
    private const float Dot = 14;
    private const float OpenDot = 28;
    private const float Thickness = 8;

    private static readonly SKColor Other = new(0xEC, 0xC8, 0xD3);

    private readonly Box[] _dots;

    public StepDots(int count)
    {
        Spacing = 4;
        _dots = [.. Enumerable.Range(0, count).Select(static _ => new Box { Height = Thickness, Corners = Corners.Round })];
        Children = _dots;
        Step = 0;
    }

    public int Step
    {
        set
        {
            // Rewrites every dot, so the former one shrinks back; a value outside the array, such
            // as -1, highlights none.
            for (var i = 0; i < _dots.Length; i++)
                (_dots[i].Width, _dots[i].Color) = i == value ? (OpenDot, Colors.Rose) : (Dot, Other);
        }
    }
}
