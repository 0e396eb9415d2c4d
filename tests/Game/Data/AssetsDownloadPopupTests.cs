/*
 * Checks requests for book assets, from the popup that shows their progress to the result. A
 * request returns a task, and the tests advance the game and look at the open popups and the task.
 * The result is true once the assets are there and false if the player closes the popup. The popup
 * tests assert IsCompleted before they await, so an unfinished request fails instead of hanging.
 */
using Kestrune.Controllers.Popups;

namespace Kestrune.Tests;

public sealed class AssetsDownloadPopupTests : IDisposable
{
    private static readonly string[] Photos = ["amelie_dress", "amelie_roof"];

    private readonly GameDriver _game = GameDriver.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task The_popup_closes_by_itself_when_the_download_is_complete()
    {
        var request = _game.Get<AssetsDownloadPopupController>().CheckBookAssets(Photos);
        _game.Advance(seconds: 0.1);
        Assert.Equal(["AssetsDownloadViewPopup"], _game.Popups);
        Assert.True(_game.Sees("0%"));

        // The download is complete here, but the request is not: it ends only when the popup has
        // closed by itself.
        _game.Advance(seconds: 3);
        Assert.True(_game.Sees("Everybody's ready"));
        Assert.True(_game.Sees("100%"));
        Assert.False(request.IsCompleted);

        _game.Advance(seconds: 3);
        Assert.True(request.IsCompleted && await request);
        Assert.Empty(_game.Popups);
        // The photos are present now, so the same request completes without any time passing.
        Assert.True(_game.Get<AssetsDownloadPopupController>().CheckBookAssets(Photos).IsCompleted);
    }

    [Fact]
    public async Task A_failed_download_can_be_retried_until_the_player_gives_up()
    {
        // Must be set before the request, so that its first attempt already fails.
        FailAllDownloads(true);
        var request = _game.Get<AssetsDownloadPopupController>().CheckBookAssets(Photos);
        _game.Advance(seconds: 3);
        Assert.Equal(["InfoMessageViewPopup"], _game.Popups);

        // Starts a second attempt, which brings the download popup back in place of the message.
        _game.Tap("Continue");
        _game.Advance(seconds: 0.7);
        Assert.Equal(["AssetsDownloadViewPopup"], _game.Popups);

        // Failures are still switched on, so the second attempt has time to fail too before the
        // player goes back.
        _game.Advance(seconds: 3);
        _game.Back();
        _game.Advance(seconds: 1);
        Assert.True(request.IsCompleted && !await request);
        Assert.Empty(_game.Popups);

        // The next request is not affected.
        FailAllDownloads(false);
        request = _game.Get<AssetsDownloadPopupController>().CheckBookAssets(Photos);
        _game.Advance(seconds: 6);
        Assert.True(request.IsCompleted && await request);
    }

    [Fact]
    public async Task Closing_the_popup_completes_the_request()
    {
        var request = _game.Get<AssetsDownloadPopupController>().CheckBookAssets(Photos);
        _game.Advance(seconds: 0.3);

        // After 0.3 seconds the download is still under way, so this closes the popup in the
        // middle of it.
        _game.Back();
        _game.Advance(seconds: 1);

        Assert.True(request.IsCompleted && !await request);
        Assert.Empty(_game.Popups);
    }

    [Fact]
    public async Task The_new_version_is_stored_when_nothing_is_missing()
    {
        // Differs from the version of the environment, so the last check can tell that the new one
        // was written.
        PreferencesManager.AppVersion = "0.9";
        var check = _game.Get<AssetsDownloadPopupController>().CheckAssets(skipVersion: false);

        Assert.True(check.IsCompleted && await check);
        Assert.Equal(_game.Get<GameEnvironment>().Version, PreferencesManager.AppVersion);
    }

    [Fact]
    public async Task All_books_can_be_downloaded_at_once()
    {
        _game.Advance(seconds: 1);
        var request = _game.Get<AssetsDownloadPopupController>().DownloadAll();
        for (var waited = 0; !request.IsCompleted; waited++)
        {
            // Allows 300 steps of one second each, so a download that gets stuck fails the test
            // instead of looping forever.
            Assert.True(waited < 300, "The download does not end.");
            _game.Advance(seconds: 1);
        }

        Assert.True(await request);
        var books = _game.Get<GameDataManager>().GetProfilesCardsList();
        // Without this check an empty list would pass the loop below without testing anything.
        Assert.NotEmpty(books);
        foreach (var profile in books)
        {
            var (book, _) = await _game.Get<AssetBundleManager>().GetBook(profile.BundleId);
            // A download size of 0 means that nothing of the book is left to fetch.
            Assert.Equal(0, await _game.Get<AssetBundleManager>().GetDownloadSizeAsync(book!.GetAllBundlesId()));
        }
    }

    /// <summary>
    /// The setting lives in a file of the cloud folder and stays in force until it is written
    /// again, hence the explicit call with false.
    /// </summary>
    private void FailAllDownloads(bool fail) => File.WriteAllText(
        Path.Combine(_game.Get<GameEnvironment>().CloudFolder, "DownloadSettings.json"), fail ? "{ \"Fails\": true }" : "{}");
}
