using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Downloads required pictures with a progress popup: after an update those of the chapters reached, before a juice-bar evening
/// its own. Every request completes: with true when everything is there, with false when the player has given up.
/// </summary>
public sealed class AssetsDownloadPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    AssetBundleManager assetBundleManager,
    CheckNetworkReachability checkNetworkReachability,
    GameEnvironment environment,
    GameSceneManager gameSceneManager,
    IFrames frames) : BasePopupController<AssetsDownloadViewPopup>(signalBus, popupManager), ILateDisposable
{
    private const double CompleteSeconds = 3;
    private const double FailureSeconds = 1.5;

    private TaskCompletionSource<bool>? _request;
    private List<string> _assetsList = [];
    private bool _downloadFinished;

    public override void Initialize()
    {
        SignalBus.Subscribe<ShowAssetsDownloadPopupSignal>(ShowPopupOnSignal);
        gameSceneManager.SessionRestartEvent += CancelRequest;
    }

    public void LateDispose() => gameSceneManager.SessionRestartEvent -= CancelRequest;

    /// <summary>The check after an update of the game.</summary>
    /// <param name="skipVersion">Checks without an update too, for a save that came from the cloud.</param>
    public async Task<bool> CheckAssets(bool skipVersion)
    {
        if (_request?.Task is { IsCompleted: false } running)
            return await running;

        if (PreferencesManager.AppVersion == environment.Version && !skipVersion)
            return true;

        var assets = progressManager.GetBooksProgress.Values
            .Where(static record => record.HasBook())
            .SelectMany(static record => record.GetBook()!.GetChaptersBundlesId(record.CurrentChapterIndex + 1))
            .Distinct()
            .ToList();

        return await StoreVersionAfter(CheckBookAssets(assets));
    }

    /// <summary>Shows nothing when everything is there already.</summary>
    public async Task<bool> CheckBookAssets(IReadOnlyCollection<string> bundlesId)
    {
        // Two downloads cannot share the popup: the second waits for its turn.
        while (_request?.Task is { IsCompleted: false } running)
            await running;

        if (await assetBundleManager.GetDownloadSizeAsync(bundlesId) == 0)
            return true;

        var request = _request = new();
        _assetsList = [.. bundlesId];
        _downloadFinished = false;
        await GetPopup();
        return await request.Task;
    }

    /// <summary>Downloads the pictures of every book.</summary>
    public async Task<bool> DownloadAll()
    {
        var assets = new HashSet<string>();
        foreach (var profile in gameDataManager.GetProfilesCardsList().Where(static profile => !string.IsNullOrWhiteSpace(profile.BundleId)))
        {
            if (await progressManager.LoadBook(profile.BundleId) is ({ } book, _))
                assets.UnionWith(book.GetAllBundlesId());
        }

        return await StoreVersionAfter(CheckBookAssets(assets));
    }

    /// <summary>Stores the version only after a complete download, so that the next start checks again.</summary>
    private async Task<bool> StoreVersionAfter(Task<bool> download)
    {
        var complete = await download;
        if (complete)
            PreferencesManager.AppVersion = environment.Version;
        return complete;
    }

    /// <summary>The screens that wait for the pictures are gone. The new menu checks again.</summary>
    private void CancelRequest() => _request?.TrySetCanceled();

    private void ShowPopupOnSignal(ShowAssetsDownloadPopupSignal signal) => frames.Run(() => CheckAssets(skipVersion: true));

    private async Task GetPopup()
    {
        if (await GetView() is { } view)
            ShowPopupWindow(view);
        else
            _request?.TrySetResult(false);
    }

    private void ShowPopupWindow(AssetsDownloadViewPopup view)
    {
        view.PopupShowAnimationFinished += ViewPopupOnPopupShowAnimationFinished;
        view.DismissEvent += ViewPopupOnDismissEvent;
        view.UpdateProgress(0, "0%");
        view.SetPopupText(Localization.Get("loc_download_assets_loading_progress"));
        view.ShowPopup(instant: false);
    }

    private void ViewPopupOnPopupShowAnimationFinished() => frames.Run(DownloadAssets);

    private void ViewPopupOnDismissEvent() => _request?.TrySetResult(_downloadFinished);

    /// <summary>The download continues when the player closes the popup, but its progress is no longer shown.</summary>
    private async Task DownloadAssets()
    {
        if (OpenView is not { } view)
            return;

        try
        {
            await assetBundleManager.PreloadBundles(_assetsList, Report);
        }
        catch (Exception error)
        {
            Log.Error("A download has failed", error);
            Report(0, finished: false, error: true);
        }

        void Report(float progress, bool finished, bool error)
        {
            if (view == OpenView)
                frames.Run(() => UpdateDownloadState(view, progress, finished, error));
        }
    }

    private async Task UpdateDownloadState(AssetsDownloadViewPopup view, float progress, bool finished, bool error)
    {
        view.UpdateProgress(progress, $"{(int)progress}%");
        if (finished)
        {
            _downloadFinished = true;
            view.SetPopupText(Localization.Get("loc_download_assets_loading_complete"));
            if (await frames.Delay(CompleteSeconds) && view == OpenView)
                view.Close();
        }
        else if (error && await frames.Delay(FailureSeconds) && view == OpenView)
        {
            await ShowFailure(view);
        }
    }

    /// <summary>The message replaces the download popup. Either of its buttons retries; the back key gives up.</summary>
    private async Task ShowFailure(AssetsDownloadViewPopup view)
    {
        view.DismissEvent -= ViewPopupOnDismissEvent;
        var isAnswered = false;
        SignalBus.Fire(new ShowMessagePopupSignal
        {
            InfoMessageType = checkNetworkReachability.IsNetworkAvailable ? InfoMessageType.BadConnection : InfoMessageType.NoInternet,
            Callback = RestartDownload,
        });
        await frames.Until(() => !PopupManager.Contains<InfoMessageViewPopup>());
        if (isAnswered)
            await GetPopup();
        else
            _request?.TrySetResult(false);

        // The popup can only come back once the message has closed.
        void RestartDownload(bool isConfirm) => isAnswered = true;
    }
}
