/*
 * Times repeated saves of one large player record in a temporary folder, then times change
 * detection on records that stay the same. Play builds the record once and, in each pass, alters
 * it, calls Save and Commit, and then Flush. Each measurement yields a list of exactly Saves
 * samples, on which Report relies when it picks the middle one. The temporary folder is deleted
 * last.
 */
using System.Diagnostics;
using Kestrune.Data;
using Kestrune.Manager;

namespace Kestrune.Bench;

/// <summary>Saves a very large player record. Measures how long the frame is blocked, and how long the write takes.</summary>
internal static class SaveRun
{
    private const int Saves = 200;
    private const int Characters = 200;

    public static void Play()
    {
        var folder = Directory.CreateTempSubdirectory("kestrune-bench-").FullName;
        var files = new SaveFiles(new() { DataFolder = folder, CloudFolder = folder, ContentFolder = folder }, new SaveFolder(folder), new FileWriter());
        var player = CreateVeteran();
        var (inFrame, onDisk) = (new List<double>(), new List<double>());

        // Warm up the serializer, as the game does in the background at start-up.
        SaveFormat.WarmUp();
        for (var save = 0; save < Saves; save++)
        {
            // Changes the record, so that each pass has different content to save.
            player.Coins++;
            var start = Stopwatch.GetTimestamp();
            files.Save(player, ProgressManager.PlayerProgressFilename);
            files.Commit();
            inFrame.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            files.Flush();
            // Measured from the same start as the frame time, so this figure includes Save and
            // Commit as well as Flush.
            onDisk.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        Report("in the frame", inFrame);
        Report("on the disk", onDisk);
        Report("a frame without a change", MeasureUnchangedFrames(player));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The cost in every frame: change detection on the player's record and thirty finished books.</summary>
    private static List<double> MeasureUnchangedFrames(PlayerProgressData player)
    {
        var books = Enumerable.Range(0, 30).Select(static _ => new BookProgressData
        {
            SelectedVariants = [.. Enumerable.Range(0, 200).Select(static choice => new SelectVariantSaveData { Uid = $"c{choice}", MessageIndex = [1, choice] })],
            UnlockedPhotos = Enumerable.Range(0, 30).Select(static photo => new Photo($"photo_{photo}", "free")).ToDictionary(static photo => photo.PhotoId),
        });
        // ToList runs the lazy query once, so all frames check the same record objects, each with
        // its own detector that lives through the whole loop.
        var records = books.Append<object>(player).Select(static record => (Record: record, Detector: new ChangeDetector())).ToList();
        var milliseconds = new List<double>();
        for (var frame = 0; frame < 10 * Saves; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            records.ForEach(static watched => watched.Detector.HasChanged(watched.Record));
            milliseconds.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        // Of 10 * 200 = 2000 frames only the last 200 count, which leaves out the first checks and
        // the early, slower runs.
        return milliseconds[^Saves..];
    }

    private static PlayerProgressData CreateVeteran()
    {
        var names = Enumerable.Range(0, Characters).Select(static number => $"loc_profile_name_{number}").ToList();
        return new()
        {
            MatchedProfiles = names,
            VisitedProfiles = names,
            RemovedChatsProfiles = names,
            Tickets = [.. names.Select(static name => new TicketsData { BookId = name, Count = 3 })],
            TrophiesProgressList = [.. Enumerable.Range(0, 40).Select(static number => new TrophyProgressData { Id = $"trophy_{number}" })],
        };
    }

    private static void Report(string what, List<double> milliseconds)
    {
        // Sorts the caller's list in place, so the order of the samples is lost. With 200 samples
        // the middle is index 100, the upper of the two central values.
        milliseconds.Sort();
        Marks.Write(FormattableString.Invariant($"{what}: middle {milliseconds[Saves / 2]:F2} ms, longest {milliseconds[^1]:F2} ms"));
    }
}
