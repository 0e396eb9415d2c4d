using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Kestrune.Tests.Progress;

/// <summary>
/// A child process that loads the player's record from a folder, then changes and saves it in a loop until it is killed. It is this test program,
/// started with an environment variable.
/// </summary>
internal sealed class EndlessSaving : IDisposable
{
    private const string FolderVariable = "KESTRUNE_TEST_SAVES_FOR_EVER_IN";
    private const string Book = "book_amelie";
    private const int PartsOfTheSave = 2000;

    private readonly Process _process;

    public EndlessSaving(string folder)
    {
        var program = Environment.ProcessPath!;
        string[] arguments = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(EndlessSaving).Assembly.Location] : [];
        _process = Process.Start(new ProcessStartInfo(program, arguments)
        {
            RedirectStandardOutput = true,
            Environment = { [FolderVariable] = folder },
        })!;
    }

    /// <summary>Reads the number of the save that the child loaded, then that of each save that it has flushed.</summary>
    public int ReadNumber()
    {
        var line = _process.StandardOutput.ReadLine();
        return int.TryParse(line, out var number) ? number : throw new InvalidDataException($"{line}\n{_process.StandardOutput.ReadToEnd()}");
    }

    public void Dispose()
    {
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
    }

    [ModuleInitializer]
    internal static void SaveForEverWhenAsked()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is not { Length: > 0 } folder)
            return;

        try
        {
            var files = new SaveFiles(new() { DataFolder = folder, CloudFolder = folder, ContentFolder = folder }, new SaveFolder(folder), new FileWriter());
            var player = files.Load<PlayerProgressData>(ProgressManager.PlayerProgressFilename) ?? new();
            if ((files.Load<BookProgressData>(Book)?.UnlockedChapterIndex ?? 0) != player.Coins || files.UntoldDamage != SaveDamage.None)
                throw new InvalidDataException("The book and the player's record are not from one commit.");

            Console.WriteLine(FindNumber(player));
            while (true)
                Console.WriteLine(SaveNext(files, player));
        }
        catch (Exception error)
        {
            Console.WriteLine(error);
            Environment.Exit(1);
        }
    }

    /// <summary>Every part of a save carries the save's number, so a mix of two saves is detected.</summary>
    private static int FindNumber(PlayerProgressData player)
    {
        var numbers = player.VisitedProfiles.Append(player.Coins.ToString()).Distinct().ToList();
        return numbers.Count == 1 ? player.Coins : throw new InvalidDataException($"Mixed: {string.Join(' ', numbers)}");
    }

    private static int SaveNext(SaveFiles files, PlayerProgressData player)
    {
        player.Coins++;
        player.VisitedProfiles = [.. Enumerable.Repeat(player.Coins.ToString(), PartsOfTheSave)];
        files.Save(player, ProgressManager.PlayerProgressFilename);
        files.Save(new BookProgressData { UnlockedChapterIndex = player.Coins }, Book);
        files.Flush();
        return player.Coins;
    }
}
