namespace Kestrune.Manager;

public sealed partial class AssetBundleManager
{
    // By book id: the progress callbacks of its running download.
    private readonly Dictionary<string, List<Action<float, bool, bool>>> _downloadBundlesActionsList = [];

    /// <summary>The id of the book whose download ended last, successfully or not.</summary>
    public string Rp { get; private set; } = "";

    /// <summary>Bytes that are still to be downloaded for these addresses.</summary>
    public Task<long> GetDownloadSizeAsync(IReadOnlyCollection<string> bundlesId) => Task.FromResult(_server.MissingBytes(bundlesId));

    public Task<long> GetDownloadSizeAsync(string bundleId)
    {
        bundleId = bundleId.ToLowerInvariant();
        return Task.FromResult(CheckLocationOperation(bundleId) ? _server.MissingBytes([bundleId]) : 0);
    }

    public bool PreloadBundlesInProgress(string bookId) => _downloadBundlesActionsList.ContainsKey(bookId);

    /// <summary>
    /// Downloads what a book needs. There is one download per book: a later request joins it and gets the same reports.
    /// The first request's task ends with the download, a later one's at once; it never fails.
    /// </summary>
    /// <param name="updateDownloadState">
    /// Receives (percent, false, false) while it runs, then (100, true, false), or (0, false, true) when it has failed.
    /// </param>
    /// <param name="downloadCompleteAction">Called after a success, and only for the first request.</param>
    public async Task PreloadBundles(
        string bookId,
        IReadOnlyCollection<string> bundlesId,
        Action<float, bool, bool>? updateDownloadState = null,
        Action? downloadCompleteAction = null)
    {
        if (_downloadBundlesActionsList.TryGetValue(bookId, out var running))
        {
            if (updateDownloadState is not null)
                running.Add(updateDownloadState);
            return;
        }

        List<Action<float, bool, bool>> listeners = updateDownloadState is null ? [] : [updateDownloadState];
        _downloadBundlesActionsList[bookId] = listeners;
        var succeeded = false;
        try
        {
            succeeded = await Run(bundlesId, percent => Report(listeners, percent, false, false));
        }
        catch (Exception error)
        {
            Log.Error("Error while preloading bundles", error);
        }
        finally
        {
            // Removed before the final report, so that a callback can start the next download of this book.
            _downloadBundlesActionsList.Remove(bookId);
            Rp = bookId;
        }

        if (!succeeded)
        {
            Report(listeners, 0, false, true);
            return;
        }

        if (downloadCompleteAction is not null)
            listeners.Add((_, _, _) => downloadCompleteAction());
        Report(listeners, 100, true, false);
    }

    /// <summary>Downloads a list of addresses for one caller.</summary>
    public async Task PreloadBundles(IReadOnlyCollection<string> bundlesId, Action<float, bool, bool>? updateDownloadState, Action? errorCallback = null)
    {
        var percentReached = 0f;
        var succeeded = await Run(bundlesId, percent =>
        {
            percentReached = percent;
            updateDownloadState?.Invoke(percent, false, false);
        });

        updateDownloadState?.Invoke(succeeded ? 100 : percentReached, succeeded, !succeeded);
        if (!succeeded)
            errorCallback?.Invoke();
    }

    public void Unsubscribe(string bookId, Action<float, bool, bool> updateDownloadState)
    {
        if (_downloadBundlesActionsList.TryGetValue(bookId, out var listeners))
            listeners.Remove(updateDownloadState);
    }

    /// <summary>Returns when no download of this book runs any more, however it has ended.</summary>
    public Task WaitForBundleId(string bundleId) => _frames.Until(() => !PreloadBundlesInProgress(bundleId));

    private async Task<bool> Run(IReadOnlyCollection<string> bundlesId, Action<float> report)
    {
        var download = _server.Start(bundlesId);
        while (!download.IsDone)
        {
            report(download.Progress * 100);
            if (!await _frames.Next())
                return false;

            await download.Continue();
        }

        return download.Succeeded;
    }

    // Iterates over a copy, as a callback may unsubscribe. An exception in one does not stop the others or the download.
    private static void Report(List<Action<float, bool, bool>> listeners, float percent, bool finished, bool error)
    {
        foreach (var listener in listeners.ToArray())
        {
            try
            {
                listener(percent, finished, error);
            }
            catch (Exception mistake)
            {
                Log.Error("A download's progress callback failed", mistake);
            }
        }
    }
}
