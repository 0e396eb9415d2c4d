/*
 * Each test plays a short session in the folder "old", spoils or blocks a file there, and starts
 * the game again on the same folder. While a needed file is busy or cannot be opened, the game
 * must wait with a message and go on by itself once the obstacle is gone. A damaged file is
 * replaced from its spare, and progress is lost only where both are ruined. PlayAnEvening sets the
 * values that the final checks expect: 340 coins, chapter 2 and 3 daily rewards.
 */
namespace Kestrune.Tests.Progress;

/// <summary>Faults of the data folder at start-up: checks the message to the player, and that the progress survives.</summary>
public sealed class StartMishapTests : IDisposable
{
    private const string Record = ProgressManager.PlayerProgressFilename;
    private const string Book = "book_amelie";
    /// <summary>
    /// This and the next two are pieces of the notices on screen. At most one of them may show at a
    /// time.
    /// </summary>
    private const string Waits = "One moment";
    private const string Restored = "That was close";
    private const string Lost = "We're so sorry";

    private readonly Player _player = new();

    public enum Mishap
    {
        Busy,
        BusyWithItsSpare,
        BusyWithARuinedSpare,
        Emptied,
        Deleted,
        EmptiedWhereNothingCanBeWritten,
        FirstLetterChanged,
        RuinedWithItsSpare,
    }

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// The last argument is the expected notice, and null means that the player is told nothing. A
    /// busy record passes silently because its spare can be read, and a damaged spare because the
    /// main file is good.
    /// </summary>
    [Theory]
    [InlineData(Record, Mishap.Busy, null)]
    [InlineData(Record + SaveFiles.SpareSuffix, Mishap.Busy, null)]
    [InlineData(Book, Mishap.Busy, null)]
    [InlineData("preferences.json", Mishap.Busy, null)]
    [InlineData("saves.key", Mishap.Busy, null)]
    [InlineData("saves.spare.key", Mishap.Busy, null)]
    [InlineData(Record, Mishap.BusyWithItsSpare, Waits)]
    [InlineData(ProgressManager.LeagueBotsFilename, Mishap.BusyWithItsSpare, Waits)]
    [InlineData(Book, Mishap.BusyWithARuinedSpare, Waits)]
    [InlineData("account.json", Mishap.Busy, Waits)]
    [InlineData("language", Mishap.Busy, null)]
    [InlineData(Record, Mishap.Emptied, Restored)]
    [InlineData(Book, Mishap.Emptied, Restored)]
    [InlineData("preferences.json", Mishap.Emptied, Restored)]
    [InlineData(Record, Mishap.Deleted, Restored)]
    [InlineData(Record, Mishap.EmptiedWhereNothingCanBeWritten, Restored)]
    [InlineData(Record + SaveFiles.SpareSuffix, Mishap.Emptied, null)]
    [InlineData("saves.key", Mishap.FirstLetterChanged, null)]
    [InlineData(Book, Mishap.RuinedWithItsSpare, Lost)]
    public async Task A_damaged_or_busy_file_is_reported_and_the_progress_is_kept(string file, Mishap mishap, string? notice)
    {
        await PlayAnEvening();
        // Taken before the mishap, to compare with the files after the game has waited.
        var before = ReadSaves();
        var path = Path.Combine(_player.FolderOf("old"), file);
        // The open streams keep the files busy. Both are declared before the game, so they are
        // released after it if a check fails early.
        using var busyFile = Cause(mishap, path);
        using var busySpare = mishap == Mishap.BusyWithItsSpare ? Hold(path + SaveFiles.SpareSuffix) : null;

        using var game = GameDriver.Start(new() { DataFolder = _player.FolderOf("old"), CloudFolder = _player.CloudFolder });
        if (notice == Waits)
            game.ExpectError("The game cannot start");
        if (notice == Lost)
            game.ExpectError("has no good copy");
        if (mishap == Mishap.EmptiedWhereNothingCanBeWritten)
            game.ExpectError("could not be written");
        game.Advance(seconds: 4);

        // SingleOrDefault gives null if no notice is visible and throws if there are two, so this
        // also rules out a wrong extra notice.
        Assert.Equal(notice, new[] { Waits, Restored, Lost }.SingleOrDefault(game.Sees));
        if (notice == Waits)
        {
            Assert.Contains(game.Texts, text => text.Contains(file));
            // The files are released while the game is running, and it has to carry on without a
            // restart. ReadSaves below also needs this, as it could not open a held file.
            busyFile!.Dispose();
            busySpare?.Dispose();
            // A waiting game must not have touched any save. The ruined spare is left out because
            // the test itself changed it after the snapshot.
            if (mishap != Mishap.BusyWithARuinedSpare)
                Assert.Equal(before, ReadSaves());
        }
        else if (notice is not null)
        {
            game.Tap("Got it");
        }

        game.Advance(seconds: 5);
        Assert.Equal(("Menu", false, true), (game.Scene, game.Sees(Waits), game.Get<IAccounts>().IsLoggedIn));
        // With both copies of the book gone, the character greets the player anew.
        Assert.Equal(notice == Lost, game.Sees("We've met before"));
        var progress = game.Get<ProgressManager>();
        // Only the book is ruined in the lost case, so its chapter falls from 2 to 0 while coins
        // and daily rewards stay.
        Assert.Equal(
            (340, notice == Lost ? 0 : 2, 3),
            (progress.CoinsCount, progress.GetBooksProgress[Book].UnlockedChapterIndex, PreferencesManager.DailyRewardCount));
    }

    /// <summary>A folder takes the file's place, as the tests may run as root, who can open every file.</summary>
    [Fact]
    public async Task A_save_that_the_player_may_not_open_is_not_taken_for_a_busy_one()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows also refuses a busy file like this.");
        await PlayAnEvening();
        var path = Path.Combine(_player.FolderOf("old"), "account.json");
        File.Move(path, path + ".kept");
        Directory.CreateDirectory(path);

        using var game = GameDriver.Start(new() { DataFolder = _player.FolderOf("old"), CloudFolder = _player.CloudFolder });
        game.ExpectError("The game cannot start");
        game.Advance(seconds: 4);
        // The advice is about access to the folder, as waiting for another program would not help
        // here.
        Assert.True(game.Sees("Make its folder yours"));

        // Putting the file back while the game runs is enough for it to reach the menu.
        Directory.Delete(path);
        File.Move(path + ".kept", path);
        game.Advance(seconds: 5);
        Assert.Equal(("Menu", 340), (game.Scene, Player.CoinsOf(game)));
    }

    /// <summary>
    /// Returns the stream that keeps the file busy, which the caller has to dispose, or null if the
    /// mishap needs none.
    /// </summary>
    private static FileStream? Cause(Mishap mishap, string path)
    {
        switch (mishap)
        {
            case Mishap.Busy:
            case Mishap.BusyWithItsSpare:
                return Hold(path);
            case Mishap.BusyWithARuinedSpare:
                File.WriteAllText(path + SaveFiles.SpareSuffix, "damaged");
                return Hold(path);
            case Mishap.Deleted:
                File.Delete(path);
                break;
            case Mishap.FirstLetterChanged:
                var text = File.ReadAllText(path);
                // Swaps the first letter and keeps the length: "Bcd" becomes "xcd", and "Acd"
                // becomes "Bcd". The result differs from the old text whatever the letter was; an
                // empty file would throw.
                File.WriteAllText(path, (text[0] is 'B' or 'C' ? 'x' : 'B') + text[1..]);
                break;
            case Mishap.RuinedWithItsSpare:
                Player.Ruin(path);
                break;
            // Both mishaps that empty the file come here.
            default:
                File.WriteAllText(path, "");
                break;
        }

        // The tests may run as root, which ignores file permissions.
        if (mishap == Mishap.EmptiedWhereNothingCanBeWritten)
        {
            // Folders at these paths block writing a new file, and also setting the damaged one
            // aside.
            foreach (var suffix in new[] { AtomicFile.TemporarySuffix, SaveFiles.DamagedSuffix, SaveFiles.DamagedSuffix + AtomicFile.TemporarySuffix })
                Directory.CreateDirectory(path + suffix);
        }

        return null;
    }

    /// <summary>
    /// FileShare.None makes other attempts to open the file fail until the stream is disposed.
    /// </summary>
    private static FileStream Hold(string path) => new(path, FileMode.Open, FileAccess.Read, FileShare.None);

    private async Task PlayAnEvening()
    {
        using var game = _player.StartWithAccount("old", coins: 0);
        var progress = game.Get<ProgressManager>();
        var amelie = progress.GetProfileCard("loc_profile_name_amelie")!;
        progress.AddMatchProfile(amelie);
        await progress.PrepareBookProgressForGame(amelie);
        progress.ChapterFinished(2);
        // CoinsOf returns a reference, so this sets the game's own count.
        Player.CoinsOf(game) = 340;
        PreferencesManager.DailyRewardCount = 3;
        game.Quit();
    }

    /// <summary>
    /// Logs are left out because the game may add to them while it waits.
    /// </summary>
    private List<string> ReadSaves() =>
    [
        .. Directory.GetFiles(_player.FolderOf("old")).Where(static path => Path.GetExtension(path) != ".log").Order()
            .Select(static path => $"{path} {Convert.ToHexString(File.ReadAllBytes(path))}"),
    ];
}
