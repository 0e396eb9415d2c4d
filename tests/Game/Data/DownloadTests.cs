/*
 * Tests how pictures are downloaded, shared between requests, stored and recovered, using a game
 * whose server is steered by a settings file. A test sets the server's behaviour with SetServer,
 * starts requests without awaiting them, moves the game's clock with Advance and then looks at the
 * tasks and at the callbacks recorded in Reports. The test framework creates the class anew for
 * each test, so _game and its downloads are not shared, and Dispose ends the game.
 */
using System.Text.Json;
using Kestrune.Tests.Story;

namespace Kestrune.Tests;

public sealed class DownloadTests : IDisposable
{
    private static readonly string[] Photos = ["amelie_dress", "amelie_dress_mini", "amelie_roof", "amelie_heels"];

    private readonly GameDriver _game = GameDriver.Start();

    private AssetBundleManager Assets => _game.Get<AssetBundleManager>();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The first call owns the download. The second only attaches its progress callback: its task
    /// is complete at once and its completion callback is not run, which is why the list ends up
    /// holding just "first".
    /// </summary>
    [Fact]
    public async Task A_second_request_joins_the_running_download()
    {
        var first = new Reports();
        var second = new Reports();
        var completed = new List<string>();
        Assert.True(await Assets.GetDownloadSizeAsync(Photos) > 0);

        // Slow enough that the download is still running when the second request arrives half a
        // second later.
        SetServer(new { BytesPerSecond = 100_000 });
        var download = Assets.PreloadBundles("book_amelie", Photos, first.Add, () => completed.Add("first"));
        _game.Advance(seconds: 0.5);
        var join = Assets.PreloadBundles("book_amelie", Photos, second.Add, () => completed.Add("second"));
        Assert.True(join.IsCompleted);
        Assert.False(download.IsCompleted);
        Assert.True(Assets.PreloadBundlesInProgress("book_amelie"));
        var wait = Assets.WaitForBundleId("book_amelie");
        Assert.False(wait.IsCompleted);

        _game.Advance(seconds: 10);

        Assert.True(wait.IsCompleted);

        Assert.True(download.IsCompletedSuccessfully);
        Assert.Equal((100, true, false), first.Last);
        Assert.Equal((100, true, false), second.Last);
        Assert.Equal(first.Percents.Order(), first.Percents);
        // The joining caller starts from the progress already made, neither at 0 nor at 100.
        Assert.InRange(second.Percents[0], 1, 99);
        Assert.Equal(["first"], completed);
        Assert.False(Assets.PreloadBundlesInProgress("book_amelie"));
        Assert.Equal(0, await Assets.GetDownloadSizeAsync(Photos));

        // Nothing is left to do: finished before the call returns.
        var again = new Reports();
        Assert.True(Assets.PreloadBundles("book_amelie", Photos, again.Add).IsCompleted);
        Assert.Equal((100, true, false), Assert.Single(again.All));
    }

    /// <summary>
    /// Failure reaches the caller through the third callback argument, not through the task, which
    /// still completes successfully. The completion callback stays silent, and the book no longer
    /// counts as in progress, so the same call can start over.
    /// </summary>
    [Fact]
    public void A_failed_download_is_reported_and_can_be_retried()
    {
        var reports = new Reports();
        SetServer(new { Fails = true });

        var download = Assets.PreloadBundles("book_amelie", Photos, reports.Add, static () => Assert.Fail("It did not complete."));
        _game.Advance(seconds: 1);

        Assert.True(download.IsCompletedSuccessfully);
        Assert.Equal((0, false, true), reports.Last);
        Assert.False(Assets.PreloadBundlesInProgress("book_amelie"));

        SetServer(new { BytesPerSecond = 1_000_000 });
        _ = Assets.PreloadBundles("book_amelie", Photos, reports.Add);
        _game.Advance(seconds: 5);
        Assert.Equal((100, true, false), reports.Last);
    }

    /// <summary>
    /// Three requests share one download. One callback removes itself while being called, one
    /// throws on progress, and the first request's completion callback throws as well. The last
    /// listener must still hear the end.
    /// </summary>
    [Fact]
    public void A_progress_callback_that_unsubscribes_or_throws_does_not_affect_the_others()
    {
        // Both exceptions are expected as reported errors instead of escaping from Advance or
        // failing the download task.
        _game.ExpectError("No idea what to do");
        _game.ExpectError("Nor have I");
        var reports = new Reports();
        // Assigned null first because the lambda has to refer to itself to unsubscribe.
        Action<float, bool, bool> leaves = null!;
        var heard = 0;
        leaves = (_, _, _) =>
        {
            heard++;
            Assets.Unsubscribe("book_amelie", leaves);
        };
        var download = Assets.PreloadBundles("book_amelie", Photos, leaves, static () => throw new InvalidOperationException("Nor have I."));
        _ = Assets.PreloadBundles("book_amelie", Photos, static (_, _, _) => throw new InvalidOperationException("No idea what to do."));
        _ = Assets.PreloadBundles("book_amelie", Photos, reports.Add);

        _game.Advance(seconds: 5);

        Assert.True(download.IsCompletedSuccessfully);
        Assert.Equal(1, heard);
        Assert.Equal((100, true, false), reports.Last);
    }

    [Fact]
    public async Task A_remote_picture_is_downloaded_on_demand()
    {
        _game.ExpectError("roof.webp cannot be downloaded now");
        Assert.NotNull(await Assets.GetSprite("Amelie_Dress"));
        // A size of zero shows that the sprite request also stored the file, under the lowercase
        // name.
        Assert.Equal(0, await Assets.GetDownloadSizeAsync("amelie_dress"));

        SetServer(new { Fails = true });
        // A failed download and an unknown name both give null rather than an exception.
        Assert.Null(await Assets.GetSprite("amelie_roof"));
        Assert.Null(await Assets.GetSprite("nobody"));
    }

    [Fact]
    public async Task Every_delivered_photo_raises_SpriteLoadedEvent()
    {
        var resources = _game.Get<ResourcesManager>();
        var announced = new List<(string, bool)>();
        resources.SpriteLoadedEvent += (_, address, isBlurred) => announced.Add((address, isBlurred));

        var blurred = await resources.GetBlurredSprite("Amelie_Dress_mini");
        Assert.Same(blurred, await resources.GetBlurredSprite("amelie_dress_mini"));
        Assert.Null(await resources.GetBlurredSprite("nobody"));

        // The first blurred request announces the plain picture and then the blurred one. The
        // repeated request returns the same sprite but is announced again, and the unknown name
        // raises nothing. Addresses arrive in lowercase.
        Assert.Equal([("amelie_dress_mini", false), ("amelie_dress_mini", true), ("amelie_dress_mini", true)], announced);
    }

    [Fact]
    public async Task A_damaged_download_is_fetched_again()
    {
        _game.ExpectError("This is no picture");
        var file = await DownloadDress();
        var intact = File.ReadAllBytes(file);
        // Zeros of the same length, so the file size cannot reveal the damage.
        File.WriteAllBytes(file, new byte[intact.Length]);
        // After a restart the picture has to be read from the damaged file again.
        _game.Restart();

        Assert.NotNull(await Assets.GetSprite("amelie_dress"));
        Assert.Equal(intact, File.ReadAllBytes(file));
    }

    [Fact]
    public async Task Frames_go_on_while_another_program_holds_a_download()
    {
        var file = await DownloadDress();
        _game.Restart();
        File.Delete(file);

        // A folder in the file's place refuses the copy.
        Directory.CreateDirectory(file);
        var shown = Assets.GetSprite("amelie_dress");
        var download = Assets.PreloadBundles("book_amelie", ["amelie_dress"]);
        _game.Advance(seconds: 5);
        // Advance has returned, so the frames ran on although both requests are still waiting for
        // the path.
        Assert.Equal((false, false), (shown.IsCompleted, download.IsCompleted));

        // With the path free again, both requests must finish by themselves within a second,
        // without a new call.
        Directory.Delete(file);
        _game.Advance(seconds: 1);
        Assert.True(shown.IsCompleted && download.IsCompleted);
        Assert.NotNull(await shown);
        Assert.True(File.Exists(file));
    }

    [Fact]
    public async Task A_picture_missing_from_the_installation_is_not_waited_for()
    {
        // Works on a copy of the content, because the test deletes one of its files.
        using var player = new StoryPlayer("book_mateo", options: new() { ContentFolder = TestContent.Copy() });
        var (game, assets, index) = (player.Game, player.Game.Get<AssetBundleManager>(), player.Game.Get<PictureIndex>());
        var photo = player.Record.Book!.GetChaptersBundlesId(1).First(static id => id.StartsWith("mateo_", StringComparison.Ordinal));
        // Both the installed file and its downloaded copy go, while the index still lists the
        // picture.
        File.Delete(Path.Combine(index.Folder, index.Files[photo]));
        File.Delete(Path.Combine(game.Get<GameEnvironment>().DataFolder, "downloads", index.Files[photo]));

        // Nothing can be fetched, so the size is 0 and the sprite null. Counting the picture as
        // pending would keep the story and the popup below waiting.
        Assert.Equal((0, null), (await assets.GetDownloadSizeAsync([photo]), await assets.GetSprite(photo)));
        player.PlayTo("c2rd+end");
        player.CollectReward();
        game.WaitUntil(() => game.Names.Contains("Skip the wait"));

        var check = game.Get<Controllers.Popups.AssetsDownloadPopupController>().CheckAssets(skipVersion: true);
        game.Advance(10);
        Assert.True(check.IsCompleted && await check);
    }

    [Fact]
    public async Task A_preloaded_picture_is_available_offline()
    {
        // The asset is named by its type: Amelie_Dress stands for the address amelie_dress. It
        // must be stored before the game goes offline.
        Assets.PreloadAsset<Amelie_Dress>();
        _game.Online = false;

        Assert.NotNull(await Assets.GetSprite("amelie_dress"));
        Assert.Null(await Assets.GetSprite("amelie_roof"));
    }

    /// <summary>
    /// Each call rewrites the whole file, so a setting that is left out is dropped. That is how
    /// setting only a speed after a failure also ends the failing.
    /// </summary>
    private void SetServer(object settings) => File.WriteAllText(
        Path.Combine(_game.Get<GameEnvironment>().CloudFolder, "DownloadSettings.json"), JsonSerializer.Serialize(settings));

    /// <returns>The path of the only downloaded file.</returns>
    private async Task<string> DownloadDress()
    {
        Assert.NotNull(await Assets.GetSprite("amelie_dress"));
        // Single throws unless exactly one file is there, so call this before anything else is
        // downloaded.
        return Directory.GetFiles(Path.Combine(_game.Get<GameEnvironment>().DataFolder, "downloads"), "*", SearchOption.AllDirectories).Single();
    }

    private sealed class Amelie_Dress;

    /// <summary>
    /// Records progress callbacks in order of arrival. Last and Percents need at least one report
    /// where a test indexes into them.
    /// </summary>
    private sealed class Reports
    {
        public List<(float Percent, bool Finished, bool Error)> All { get; } = [];

        public (float Percent, bool Finished, bool Error) Last => All[^1];

        public List<float> Percents => [.. All.Select(static report => report.Percent)];

        public void Add(float percent, bool finished, bool error) => All.Add((percent, finished, error));
    }
}
