/*
 * Starts the game in a real X window, clicks the consent button with the mouse of the display and
 * checks that the game accepts it. window.Run holds the test until the window quits, so the work
 * to do meanwhile is posted to the game's frames beforehand. That work ends the run itself, after
 * the consent or after a time limit. The flag, the error log and a picture of the screen are
 * checked afterwards.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Kestrune.Tests.App;

/// <summary>The one test that plays in the real window, on whatever screen there is.</summary>
public sealed class WindowTests
{
    [Fact]
    public void The_window_shows_the_game_takes_a_click_and_closes()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }, "There is no X display; ./test starts one.");

        var folder = Directory.CreateTempSubdirectory("kestrune-window-").FullName;
        var environment = new GameEnvironment { DataFolder = folder, CloudFolder = folder + "-cloud", ContentFolder = ContentFolder.Find() };
        using var device = new DesktopDevice();
        using var game = new KestruneGame(environment, TimeProvider.System, new Random(1), device);
        using var window = new Window(game.Stage, game.Frames, new() { Title = "Kestrune" });
        window.QuitEvent += game.Quit;

        var agreed = false;
        game.Frames.Post(() =>
        {
            game.Start();
            game.Frames.Run(async () =>
            {
                using var patience = new CancellationTokenSource();
                // The time limit runs beside the main steps. If no consent comes within 30 seconds
                // it quits the window, so Run returns and agreed is still false. Cancelling
                // patience ends the wait early.
                game.Frames.Run(async () =>
                {
                    if (await game.Frames.RealDelay(seconds: 30, patience.Token))
                        window.Quit();
                });

                Button? button = null;
                // Searches again at each check, because the button need not exist yet when the
                // game starts.
                await game.Frames.Until(() => (button = Find(game.Stage.Root, "Continue")) is not null);
                await game.Frames.End();
                Click(game.Stage, button!);
                agreed = await game.Frames.Until(() => PreferencesManager.GdprAccepted);
                patience.Cancel();
                window.Quit();
            });
        });
        window.Run();

        Assert.True(agreed, "The click did not reach the consent button.");
        Assert.Empty(game.Get<GameLog>().Errors);
        // The window is disposed only at the end of the method, so it still exists when the
        // picture is taken.
        using var picture = Photograph(folder);
        Assert.True(CountColours(picture) > 500, "The window is blank.");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Searches depth first and returns null if nothing fits. A button of the right name that is
    /// not live is passed over.
    /// </summary>
    private static Button? Find(Container container, string name)
    {
        foreach (var child in container.Children)
        {
            if (child is Button button && button.Name == name && button.Live)
                return button;
            if (child is Container inner && Find(inner, name) is { } found)
                return found;
        }

        return null;
    }

    private static void Click(Stage stage, Node node)
    {
        var place = stage.ToPixels(node.CanvasRect);
        // The pattern must match the window title set above. The coordinates are relative to the
        // window that was found, so its place on the screen doesn't matter.
        Run("xdotool", $"search --sync --name ^Kestrune$ mousemove --window %1 {place.MidX} {place.MidY} click 1");
    }

    private static SKBitmap Photograph(string folder)
    {
        var file = Path.Combine(folder, "screen.png");
        Run("import", $"-window root {file}");
        return SKBitmap.Decode(file);
    }

    private static int CountColours(SKBitmap picture) => picture.Pixels.Distinct().Count();

    /// <summary>
    /// Waits for the program to end, so the picture file is complete before it is decoded. An exit
    /// code other than 0 fails the test.
    /// </summary>
    private static void Run(string program, string arguments)
    {
        using var process = Process.Start(program, arguments);
        process.WaitForExit();
        Assert.Equal(0, process.ExitCode);
    }
}
