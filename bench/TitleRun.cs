/*
 * Opens a window with a title picture and one button, loading the picture and the bold font on
 * background tasks meanwhile. Play joins both tasks before the scene is complete, then hands
 * control to the window's loop.
 */
namespace Kestrune.Bench;

/// <summary>Measures the start-up time to the title and one button.</summary>
internal static class TitleRun
{
    public static void Play()
    {
        // Fonts and picture are read while the system opens the window.
        var title = Task.Run(static () => Workload.LoadSprite("title.png"));
        var fonts = Task.Run(static () => Workload.LoadFonts(boldOnly: true));

        var clock = new Clock(TimeProvider.System);
        var frames = new FrameLoop(clock);
        var stage = new Stage(clock, frames);
        using var window = new Window(stage, frames, new() { Title = "bench", Width = Workload.Width, Height = Workload.Height });

        // CreateButton sets a text in the bold style, so its font must be registered first. Wait
        // also rethrows an error from loading, as title.Result does for the picture.
        fonts.Wait();
        stage.Scenes.Add(new Container
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Children =
            [
                new Image { Sprite = title.Result, Width = Length.Fill, Height = Length.Fill, Fit = Fit.Stretch },
                CreateButton(),
            ],
        });
        window.Run();
    }

    private static Button CreateButton()
    {
        // Sizes are pixels of the 540-wide window: 120 on the left plus a width of 300 leaves 120
        // on the right, so the button is centred.
        var button = new Button
        {
            Position = new(Workload.Units(120), Workload.Units(760)),
            Width = Workload.Units(300),
            Height = Workload.Units(72),
            Children = [new Box { Width = Length.Fill, Height = Length.Fill, Color = Workload.Pink, Corners = Workload.Units(18) }],
        };
        button.TextStyle = Workload.Bold;
        button.Text = "Play";
        return button;
    }
}
