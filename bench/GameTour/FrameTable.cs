using System.Text;

namespace Kestrune.Bench;

/// <summary>The times of all frames, by screen.</summary>
internal sealed class FrameTable
{
    private readonly OrderedDictionary<string, Screen> _screens = [];

    public static string Describe(FrameCost frame) =>
        $"{frame.Total.TotalMilliseconds,5:F1} ms = logic {frame.Logic.TotalMilliseconds,5:F1} + drawing {frame.Drawing.TotalMilliseconds,5:F1} "
        + $"+ presenting {frame.Presenting.TotalMilliseconds,4:F1}, {frame.Redrawn.Sum(static rect => rect.Width * rect.Height) / 1000,4}k pixels";

    public void Add(string name, FrameCost frame)
    {
        if (!_screens.TryGetValue(name, out var screen))
            _screens[name] = screen = new();

        // Frames that draw nothing are nearly free and would skew the median and the 99th percentile, so they only count for the maximum.
        var milliseconds = (float)frame.Total.TotalMilliseconds;
        screen.Longest = Math.Max(screen.Longest, milliseconds);
        if (frame.Redrawn.Length > 0)
            screen.Drawn.Add(milliseconds);
    }

    /// <summary>As a Markdown table.</summary>
    public override string ToString()
    {
        var table = new StringBuilder("| screen        | frames | median, ms | 99th of 100 | longest |\n|---|---|---|---|---|\n");
        foreach (var (name, screen) in _screens)
        {
            screen.Drawn.Sort();
            table.AppendLine($"| {name,-13} | {screen.Drawn.Count,6} | {screen.Percentile(0.5),10:F1} | {screen.Percentile(0.99),11:F1} | {screen.Longest,7:F1} |");
        }

        return table.ToString();
    }

    private sealed class Screen
    {
        public List<float> Drawn { get; } = [];

        public float Longest { get; set; }

        /// <summary>By nearest rank.</summary>
        public float Percentile(double share) => Drawn.Count == 0 ? 0 : Drawn[(int)Math.Ceiling(share * Drawn.Count) - 1];
    }
}
