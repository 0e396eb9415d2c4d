/*
 * Checks that one data folder admits one running game at a time. The first claim holds the folder
 * and listens; a further claim on it returns null, and its start link reaches the listener.
 * Disposing the first claim frees the folder, so the later claim has to come after the using
 * block.
 */
using System.Threading.Channels;

namespace Kestrune.Tests.App;

public sealed class SingleInstanceTests
{
    [Fact(Timeout = 60_000)]
    public async Task Further_starts_on_one_folder_hand_their_links_over_until_the_first_game_has_ended()
    {
        var folder = Directory.CreateTempSubdirectory("kestrune-").FullName;
        var environment = new GameEnvironment { DataFolder = Path.Combine(folder, "data"), CloudFolder = folder, ContentFolder = folder };
        var links = Channel.CreateUnbounded<string>();

        using (var first = SingleInstance.Claim(environment)!)
        {
            first.Listen(link => links.Writer.TryWrite(link));

            // Not in the shared temporary folder, where another user could create the socket first.
            if (OperatingSystem.IsLinux())
                Assert.Single(Directory.GetFiles(environment.DataFolder, "*.sock"));
            // Even an empty link is handed over, so a start without a link still reaches the
            // running game.
            foreach (var link in new[] { "", "kestrune://open?person=amelie" })
            {
                Assert.Null(SingleInstance.Claim(environment with { StartLink = link }));
                Assert.Equal(link, await links.Reader.ReadAsync(TestContext.Current.CancellationToken));
            }

            using var otherPlayer = SingleInstance.Claim(environment with { DataFolder = Path.Combine(folder, "other") });
            Assert.NotNull(otherPlayer);
        }

        using (var later = SingleInstance.Claim(environment))
            Assert.NotNull(later);

        // A lock that cannot be opened is not a running game.
        var lockPath = Path.Combine(environment.DataFolder, "running.lock");
        File.Delete(lockPath);
        // A folder in place of the lock file makes opening it fail. Returning null here would
        // wrongly say that another game runs, so the claim must throw and name the path.
        Directory.CreateDirectory(lockPath);
        Assert.Contains(lockPath, Assert.Throws<IOException>(() => SingleInstance.Claim(environment)).Message);
        Directory.Delete(folder, recursive: true);
    }
}
