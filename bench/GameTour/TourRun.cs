/*
 * Runs the game with an automatic player and reports frame times, memory and errors. The outer
 * Play owns the temporary folder; the inner one builds game, window and player and blocks in
 * window.Run. Each timed frame is added to the table and then wakes the route through player.Act,
 * so the route advances between frames. When GoRound ends, by success or by an exception, it quits
 * the window, and the report and exit code follow.
 */
using System.Diagnostics;
using Kestrune.Testing;

namespace Kestrune.Bench;

/// <summary>Hosts the real game in the real window, on a temporary data folder, and times every frame while <see cref="Route"/> plays it.</summary>
internal static class TourRun
{
    /// <returns>1 if the tour got stuck or the game logged an error.</returns>
    public static int Play(TourOptions options)
    {
        var folder = Directory.CreateTempSubdirectory("kestrune-tour-");
        try
        {
            return Play(options, new()
            {
                DataFolder = folder.CreateSubdirectory("data").FullName,
                CloudFolder = folder.CreateSubdirectory("cloud").FullName,
                ContentFolder = ContentFolder.Find(),
                DeviceLanguage = "English",
            });
        }
        finally
        {
            // Runs after the inner Play has disposed of the window and the game, and also when it
            // throws.
            folder.Delete(recursive: true);
        }
    }

    private static int Play(TourOptions options, GameEnvironment environment)
    {
        var calendar = new TourCalendar();
        // The fixed seed and the calendar's fixed start day make runs comparable with one another.
        using var game = new KestruneGame(environment, calendar, new Random(1), new VirtualDevice(online: true));
        using var window = new Window(game.Stage, game.Frames, new() { Title = "Kestrune", Width = options.Width, Height = options.Height });
        var player = new Tourist(game, calendar);
        var table = new FrameTable();
        var isFinished = false;

        window.QuitEvent += game.Quit;
        window.FrameTimedEvent += frame =>
        {
            // Comes before Act, because Act may resume the route, which can change Screen; the
            // frame would then be counted for the wrong row.
            table.Add(player.Screen, frame);

            // The time is that of the monotonic clock, by which a profiler's samples can be found.
            if (frame.Total.TotalMilliseconds > options.Slow)
                Console.WriteLine($"{(double)Stopwatch.GetTimestamp() / Stopwatch.Frequency:F4} s  {FrameTable.Describe(frame)}  {player.Screen}: {player.Whereabouts}");
            player.Act();
        };
        window.ShownEvent += StartOnce;
        window.Run();

        var size = game.Stage.Size * game.Stage.PixelsPerUnit;
        Console.WriteLine($"\n{size.X:F0} x {size.Y:F0} pixels, {Environment.ProcessorCount} cores\n\n{table}");
        foreach (var error in game.GameLog.Errors)
            Console.Error.WriteLine(error);
        // isFinished stays false if the route throws, so a stuck tour gives 1 even when the game
        // has logged nothing.
        return isFinished && game.GameLog.Errors.Count == 0 ? 0 : 1;

        void StartOnce()
        {
            // Unsubscribes at once, or each further frame would start the game and another tour.
            window.ShownEvent -= StartOnce;
            // Posted before the route, which needs a started game to look for its first screen.
            game.Frames.Post(game.Start);
            game.Frames.Post(() => game.Frames.Run(GoRound));
        }

        async Task GoRound()
        {
            try
            {
                var route = new Route(player, options.Only);
                await route.PlayFirstSession();
                // The time is checked between rounds only, so a round that has begun is completed.
                // With 0 minutes there is one round.
                for (var round = 1; round == 1 || game.Clock.RealTime.TotalMinutes < options.Minutes; round++)
                {
                    await route.PlayRound();
                    ReportMemory(round, game.Clock.RealTime);
                }

                isFinished = true;
            }
            finally
            {
                // Without this, window.Run would not return after a failure and the process would
                // hang.
                window.Quit();
            }
        }
    }

    private static void ReportMemory(int round, TimeSpan time)
    {
        // Dividing by this integer drops the fraction: 1.9 MB is printed as 1.
        const int megabyte = 1024 * 1024;
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"round {round} after {time.TotalMinutes:F1} min: {process.WorkingSet64 / megabyte} MB resident "
            + $"(peak {process.PeakWorkingSet64 / megabyte}), of them {GC.GetGCMemoryInfo().TotalCommittedBytes / megabyte} MB managed");
    }
}
