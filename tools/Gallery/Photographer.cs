namespace Kestrune.Gallery;

/// <summary>Shows a page on a stage without a window and takes its picture.</summary>
internal static class Photographer
{
    public static void Take(Func<Node> build, Options options, string file)
    {
        GameLook.Load(FindContent());
        var clock = new Clock(TimeProvider.System);
        var frames = new FrameLoop(clock);
        var stage = new Stage(clock, frames);
        using var window = new HeadlessWindow(stage, frames, options.Width, options.Height);
        window.Run(() =>
        {
            stage.Scenes.Add(new PageBackground());
            stage.Scenes.Add(build());
        });
        window.Advance(options.Seconds);

        if (options.Press is { } at)
        {
            window.Run(() => stage.Input.Feed(new Touch(1, TouchPhase.Began, at)));
            window.Advance(0.3);
        }

        using var picture = window.TakePicture();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    private static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "fonts")))
                return content;
        }

        throw new DirectoryNotFoundException("The gallery must lie in the project's folder: it found no 'content' above it.");
    }
}
