namespace Kestrune;

public static class Program
{
    public static void Main(string[] args)
    {
        using var device = new DesktopDevice();
        using var game = new KestruneGame(DesktopEnvironment.Create(startLink: args.FirstOrDefault()), TimeProvider.System, new Random(), device);
        using var window = new Window(game.Stage, game.Frames, new() { Title = "Kestrune" });

        window.PauseEvent += paused =>
        {
            if (paused)
                game.Pause();
            else
                game.Resume();
        };
        window.QuitEvent += game.Quit;
        window.LinkEvent += game.OpenLink;
        device.QuitEvent += window.Quit;

        // The first picture stands in the window while everything else is made.
        window.ShownEvent += StartOnce;
        window.Run();

        void StartOnce()
        {
            window.ShownEvent -= StartOnce;
            game.Frames.Post(game.Start);
            game.Frames.Post(() => window.SetIcon(GameIcon.Draw()));
#if DEBUG
            game.Frames.Post(game.ShowErrors);
#endif
        }
    }
}
