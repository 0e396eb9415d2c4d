/*
 * Animates a box's colour, a progress bar's value and a label's whole number by handing a getter,
 * a target and a setter to general tweens. The label overload without a start parses the shown
 * text: "+5" starts at 5, but "1,000" fails to parse and starts at 0. Each counting step is
 * rounded before it is formatted.
 */
using System.Globalization;

namespace Kestrune.Engine;

/// <summary>Tweens for specific widgets.</summary>
public static class WidgetTweens
{
    public static Tween ColorTo(this Box box, SKColor color, double seconds) =>
        box.ColorTo(() => box.Color, color, value => box.Color = value, seconds);

    public static Tween ValueTo(this Progress progress, float value, double seconds) =>
        progress.ValueTo(() => progress.Value, value, next => progress.Value = next, seconds);

    /// <summary>Counts from the number currently shown.</summary>
    public static Tween CountTo(this Label label, int value, double seconds) =>
        label.CountTo(int.TryParse(label.PlainText, NumberStyles.Integer, CultureInfo.InvariantCulture, out var shown) ? shown : 0, value, seconds);

    /// <param name="format">A format such as "+{0}".</param>
    public static Tween CountTo(this Label label, int from, int to, double seconds, string format = "{0}") =>
        label.Animate(() => from, to, static (a, b, share) => (int)MathF.Round(a + (b - a) * share), value => label.Text = Format.Text(format, value), seconds);
}
