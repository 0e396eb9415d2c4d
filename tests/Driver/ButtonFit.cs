using System.Numerics;
using Kestrune.Engine;
using Kestrune.Views.Popups;
using SkiaSharp;

namespace Kestrune.Testing;

/// <summary>Finds buttons that leave the screen, and those that lie on another button or on a text.</summary>
internal static class ButtonFit
{
    private const float Tolerance = 2;

    /// <param name="buttons">All visible buttons, in drawing order, with their names.</param>
    /// <param name="labels">All visible labels.</param>
    /// <param name="screen">The size of the canvas.</param>
    public static IEnumerable<string> Check(IReadOnlyList<(string Name, Node Node)> buttons, IReadOnlyList<Label> labels, Vector2 screen)
    {
        // A tap anywhere on a date or a page goes on: such a button is the others' background.
        buttons = [.. buttons.Where(button => button.Node.CanvasRect.Width * button.Node.CanvasRect.Height < screen.X * screen.Y / 2)];
        var inside = SKRect.Inflate(SKRect.Create(screen.X, screen.Y), Tolerance, Tolerance);
        for (var i = 0; i < buttons.Count; i++)
        {
            var (name, button) = buttons[i];
            if (button.Closest<ScrollView>() is null && !inside.Contains(button.CanvasRect))
                yield return $"The button \"{name}\" leaves the screen";

            foreach (var (otherName, other) in buttons.Take(i).Where(other => Collide(button, other.Node, other.Node.CanvasRect)))
                yield return $"The button \"{name}\" lies on the button \"{otherName}\"";
            foreach (var label in labels.Where(label => Collide(button, label, label.TextRect)))
                yield return $"The text \"{RichText.Strip(label.Text).Trim()}\" lies on the button \"{name}\"";
        }
    }

    private static bool Collide(Node button, Node other, SKRect place)
    {
        var shared = SKRect.Intersect(button.CanvasRect, place);
        return shared.Width > Tolerance && shared.Height > Tolerance && !button.IsInside(other) && !other.IsInside(button)
            && button.Closest<ScrollView>() == other.Closest<ScrollView>() && button.Closest<BasePopupView>() == other.Closest<BasePopupView>();
    }
}
