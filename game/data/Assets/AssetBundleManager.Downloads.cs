namespace Kestrune.Manager;

public sealed partial class AssetBundleManager
{
    // By book: everybody who wants to hear of its running download.
    private readonly Dictionary<string, List<Action<float, bool, bool>>> _bookDownloads = [];

    /// <summary>Bytes that are still to be downloaded for these addresses.</summary>
    public Task<long> GetDownloadSizeAsync(IReadOnlyCollection<string> bundlesId) => Task.FromResult(_server.MissingBytes(bundlesId));

    public Task<long> GetDownloadSizeAsync(string bundleId)
    {
        bundleId = bundleId.ToLowerInvariant();
        return Task.FromResult(CheckLocationOperation(bundleId) ? _server.MissingBytes([bundleId]) : 0);
    }

    public bool PreloadBundlesInProgress(string bookId) => _bookDownloads.ContainsKey(bookId);

    /// <summary>
    /// Downloads what a book needs. There is one download per book: who comes later joins it and hears the same reports.
    /// The task of the first ends with the download, that of the others at once; it never fails.
    /// </summary>
    /// <param name="updateDownloadState">
    /// Hears (percent, false, false) on the way, then (100, true, false), or (0, false, true) when it has failed.
    /// </param>
    /// <param name="downloadCompleteAction">Only the first one's, and only after a success.</param>
    public async Task PreloadBundles(
        string bookId,
        IReadOnlyCollection<string> bundlesId,
        Action<float, bool, bool>? updateDownloadState = null,
        Action? downloadCompleteAction = null)
    {
        if (_bookDownloads.TryGetValue(bookId, out var running))
        {
            if (updateDownloadState is not null)
                running.Add(updateDownloadState);
            return;
        }

        List<Action<float, bool, bool>> listeners = updateDownloadState is null ? [] : [updateDownloadState];
        _bookDownloads[bookId] = listeners;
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
            // Who hears of the end may start the next download of this book.
            _bookDownloads.Remove(bookId);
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
        if (_bookDownloads.TryGetValue(bookId, out var listeners))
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

            download.Continue();
        }

        return download.Succeeded;
    }

    // A listener may leave while it is told, and one that fails takes neither the others nor the download with it.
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
                Log.Error("Somebody who follows a download failed", mistake);
            }
        }
    }
}
