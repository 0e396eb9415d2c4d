/*
 * Opens a real window on an X display, asks xdotool to make it 1500 by 3000, and checks that the
 * height it settles at is smaller and the proportions the same. The asking happens in a routine on
 * the window's own frame loop, which hands the result out through size and then ends the loop.
 */
using System.Diagnostics;

namespace Kestrune.Tests;

public sealed class WindowTests
{
    private const string Title = "Kestrune engine test";

    [Fact]
    public void A_window_that_gets_higher_than_its_display_shrinks_and_keeps_its_shape()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }, "There is no X display; ./test starts one.");

        var clock = new Clock(TimeProvider.System);
        var frames = new FrameLoop(clock);
        using var window = new Window(new Stage(clock, frames), frames, new() { Title = Title });
        (int Width, int Height) size = default;
        frames.Run(async () =>
        {
            ReadSize("windowsize 1500 3000");
            // A height of 0 means that no geometry came back; 100 tries with pauses of 0.05
            // seconds add up to 5 seconds of waiting.
            for (var tries = 0; tries < 100 && (size = ReadSize("")).Height is 0 or >= 3000; tries++)
                await frames.RealDelay(0.05);
            window.Quit();
        });
        window.Run();

        Assert.InRange(size.Height, 100, 2999);
        Assert.Equal(0.5, (double)size.Width / size.Height, 0.01);
    }

    private static (int Width, int Height) ReadSize(string change)
    {
        var search = new ProcessStartInfo("xdotool", $"search --sync --name \"^{Title}$\" {change} getwindowgeometry --shell") { RedirectStandardOutput = true };
        using var process = Process.Start(search)!;
        // Keeps the KEY=value lines; a missing key reads as 0 below, and a value that is no number
        // throws.
        var values = process.StandardOutput.ReadToEnd().Split('\n').Select(static line => line.Split('=')).Where(static pair => pair.Length == 2)
            .ToDictionary(static pair => pair[0], static pair => int.Parse(pair[1]));
        return (values.GetValueOrDefault("WIDTH"), values.GetValueOrDefault("HEIGHT"));
    }
}
