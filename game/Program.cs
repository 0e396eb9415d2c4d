namespace Kestrune;

public static class Program
{
    /// <returns>1 when the game could not start, 2 for a wrong command line.</returns>
    public static int Main(string[] args)
    {
        try
        {
            return Run(args);
        }
        catch (UsageException error)
        {
            Tell(error.Message);
            return 2;
        }
        catch (IOException error)
        {
            Tell($"Kestrune cannot start: {error.Message}");
            return 1;
        }
        catch (Exception error)
        {
            // A fault of the game. The system gets the details.
            Tell($"Kestrune has stopped: {error.Message}");
            throw;
        }
    }

    /// <summary>
    /// Started from the desktop, the game has no terminal. On Linux there is no box, because it would also stop scripts on a virtual screen, where
    /// nobody can close it.
    /// </summary>
    private static void Tell(string message)
    {
        Console.Error.WriteLine(message);
        if (Console.IsErrorRedirected && !OperatingSystem.IsLinux())
            MessageBox.Show("Kestrune", message);
    }

    private static int Run(string[] args)
    {
        var commandLine = CommandLine.Parse(args);
        var environment = DesktopEnvironment.Create(commandLine.StartLink) with { Features = FeatureSet.With(commandLine.Switches) };
        SingleInstance? claimed;
        try
        {
            claimed = SingleInstance.Claim(environment);
        }
        catch (IOException error)
        {
            var advice = error.InnerException is UnauthorizedAccessException ? "loc_save_forbidden_text" : "loc_start_blocked_text";
            Tell($"{Translations.WithoutGame(environment).Get(advice)} {error.Message}");
            return 1;
        }

        using var instance = claimed;
        if (instance is null)
        {
            Console.WriteLine("Kestrune is open already.");
            return 0;
        }

        using var device = new DesktopDevice();
        using var game = new KestruneGame(environment, TimeProvider.System, new Random(), device);
        using var window = new Window(game.Stage, game.Frames, new() { Title = "Kestrune" });

        window.PauseEvent += paused =>
        {
            if (paused)
                game.Pause();
            else
                game.Resume();
        };
        window.FocusEvent += game.ChangeFocus;
        window.QuitEvent += instance.StopListening;
        window.QuitEvent += game.Quit;
        window.LinkEvent += game.OpenLink;
        window.FileDropEvent += device.Pictures.Drop;
        device.QuitEvent += window.Quit;

        // Show the boot picture first, and build everything else behind it.
        window.ShownEvent += StartOnce;
        window.Run();
        return game.HasFailedToStart ? 1 : 0;

        void StartOnce()
        {
            window.ShownEvent -= StartOnce;
            game.Frames.Post(game.Start);
            game.Frames.Post(() => window.SetIcon(GameIcon.Draw(environment.ContentFolder)));
            instance.Listen(link => game.Frames.Post(() =>
            {
                window.Raise();
                if (link.Length > 0)
                    game.OpenLink(link);
            }));
#if DEBUG
            game.Frames.Post(game.ShowErrors);
#endif
        }
    }
}
