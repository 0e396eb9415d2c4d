using System.Numerics;
using Kestrune.Engine;
using SkiaSharp;

namespace Kestrune.Testing;

/// <summary>Finds texts that are cut off, overflow their background or overlap each other.</summary>
internal static class TextFit
{
    /// <summary>Glyphs do not fill their line boxes, so an overflow this small is invisible.</summary>
    private const float Tolerance = 1;
    private const float LineTolerance = 4;

    /// <param name="labels">All visible labels.</param>
    /// <param name="screen">The size of the canvas.</param>
    public static IEnumerable<string> Check(IReadOnlyList<Label> labels, Vector2 screen)
    {
        for (var i = 0; i < labels.Count; i++)
        {
            var (label, text) = (labels[i], RichText.Strip(labels[i].Text).Trim());
            if (label.Truncated)
                yield return $"\"{text}\" is cut off";
            if (label.BreaksWords)
                yield return $"\"{text}\" breaks a word";
            if (!Holds(label.CanvasRect, label.TextRect) || !Holds(Ground(label, screen), label.TextRect))
                yield return $"\"{text}\" sticks out";
            if (label.Closest<PopupPaper>() is { } paper && !Holds(SKRect.Create(screen.X, screen.Y), paper.CanvasRect))
                yield return $"\"{text}\" stands on a popup that is larger than the screen";

            foreach (var other in labels.Take(i).Where(other => Collide(label, other)))
                yield return $"\"{text}\" stands over \"{RichText.Strip(other.Text).Trim()}\"";
        }
    }

    private static bool Holds(SKRect place, SKRect text) => SKRect.Inflate(place, Tolerance, Tolerance).Contains(text);

    /// <summary>The bounds of the text's background, or else of the screen. Scrolled content may extend beyond them.</summary>
    private static SKRect Ground(Label label, Vector2 screen)
    {
        var node = label.Parent;
        while (node is not null and not Box and not ScrollView)
            node = node.Parent;

        return node switch
        {
            Box paper => paper.CanvasRect,
            ScrollView => label.TextRect,
            _ => SKRect.Create(screen.X, screen.Y),
        };
    }

    /// <summary>Two overlaps are allowed: an identical text used as a shadow, and scrolling text that passes under fixed text.</summary>
    private static bool Collide(Label label, Label other)
    {
        var shared = SKRect.Intersect(label.TextRect, other.TextRect);
        return shared.Width > Tolerance && shared.Height > LineTolerance && label.Text != other.Text && label.Closest<ScrollView>() == other.Closest<ScrollView>() && !IsTooltipOver(label, other);
    }

    /// <summary>A tooltip is a solid, opaque box around its text, and is meant to cover what lies below it.</summary>
    private static bool IsTooltipOver(Label label, Label other) =>
        label.Closest<Box>() is { Solid: true, Color.Alpha: 255 } box and not PopupPaper && !other.IsInside(box);
}
