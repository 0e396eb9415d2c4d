/*
 * Starts a new game for each picture, builds the page, lets the given seconds pass and writes a
 * PNG.
 */
namespace Kestrune.Gallery;

/// <summary>Shows a page on a stage without a window and takes its picture.</summary>
internal static class Photographer
{
    /// <returns>The errors that were logged.</returns>
    public static IReadOnlyList<string> Take(Func<Node> build, Options options, string file)
    {
        using var gallery = new GalleryGame(options);
        var stage = gallery.Game.Stage;
        using var window = new HeadlessWindow(stage, gallery.Game.Frames, options.Width, options.Height);
        window.Run(() => gallery.Show(build));
        window.Advance(options.Seconds);

        if (options.Press is { } at)
        {
            // No end of the touch is fed, so the picture shows the point still held down 0.3
            // seconds later.
            window.Run(() => stage.Input.Feed(new Touch(1, TouchPhase.Began, at)));
            window.Advance(0.3);
        }

        using var picture = window.TakePicture();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        // The full path gives a bare file name a folder too; without it the folder would be empty
        // and CreateDirectory would throw.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        png.SaveTo(stream);
        return gallery.Game.Get<GameLog>().Errors;
    }
}
