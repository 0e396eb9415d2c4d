using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>Shows a page on a stage without a window and takes its picture. The whole game stands behind it, not yet started.</summary>
internal static class Photographer
{
    public static void Take(Func<Node> build, Options options, string file)
    {
        var folder = Directory.CreateTempSubdirectory("kestrune-gallery-").FullName;
        var environment = new GameEnvironment { DataFolder = folder, CloudFolder = folder, ContentFolder = ContentFolder.Find() };
        using var device = new DesktopDevice();
        using var game = new KestruneGame(environment, TimeProvider.System, new Random(1), device);
        using var window = new HeadlessWindow(game.Stage, game.Frames, options.Width, options.Height);
        window.Run(() =>
        {
            game.Enter();
            game.Stage.Scenes.Add(new PageBackground());
            var page = build();
            game.Stage.Popups.Add(page);
            (page as BasePopupView)?.ShowPopup(instant: true);
        });
        window.Advance(options.Seconds);

        if (options.Press is { } at)
        {
            window.Run(() => game.Stage.Input.Feed(new Touch(1, TouchPhase.Began, at)));
            window.Advance(0.3);
        }

        using var picture = window.TakePicture();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
