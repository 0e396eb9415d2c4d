using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Downloads what the game cannot go on without, before the player's eyes: after an update everything up to the chapters
/// they have reached, before a date its pictures. Whoever asks is always answered: with true when all of it is there,
/// with false when the player has closed the popup or had enough of trying.
/// </summary>
public sealed class AssetsDownloadPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    AssetBundleManager assetBundleManager,
    CheckNetworkReachability checkNetworkReachability,
    GameEnvironment environment,
    IFrames frames) : BasePopupController(signalBus, popupManager)
{
    private const double CompleteSeconds = 3;
    private const double FailureSeconds = 1.5;

    private AssetsDownloadViewPopup? _viewPopup;
    private Task<bool> _request = Task.FromResult(true);

    public override void Initialize() => SignalBus.Subscribe<ShowAssetsDownloadPopupSignal>(ShowPopupOnSignal);

    /// <summary>The look after an update of the game.</summary>
    /// <param name="skipVersion">Also when there was none: another save has been loaded.</param>
    public async Task<bool> CheckAssets(bool skipVersion)
    {
        if (!_request.IsCompleted)
            return await _request;

        if (PreferencesManager.AppVersion == environment.Version && !skipVersion)
            return true;

        var assets = progressManager.GetBooksProgress.Values
            .Where(static record => record.HasBook())
            .SelectMany(static record => record.GetBook()!.GetChaptersBundlesId(record.CurrentChapterIndex + 1))
            .Distinct()
            .ToList();

        return await SettleVersion(CheckBookAssets(assets));
    }

    /// <summary>Shows nothing when everything is there already.</summary>
    public async Task<bool> CheckBookAssets(IReadOnlyCollection<string> bundlesId)
    {
        // Two downloads cannot share the popup: the second waits for its turn.
        while (!_request.IsCompleted)
            await _request;

        if (await assetBundleManager.GetDownloadSizeAsync(bundlesId) == 0)
            return true;

        return await (_request = Download(bundlesId));
    }

    /// <summary>Every book of the game, for who wants to play without a network.</summary>
    public async Task<bool> DownloadAll()
    {
        var assets = new HashSet<string>();
        foreach (var profile in gameDataManager.GetProfilesCardsList().Where(static profile => !string.IsNullOrWhiteSpace(profile.BundleId)))
        {
            if (await progressManager.LoadBook(profile.BundleId) is ({ } book, _))
                assets.UnionWith(book.GetAllBundlesId());
        }

        return await SettleVersion(CheckBookAssets(assets));
    }

    /// <summary>After an interrupted download the next start looks again.</summary>
    private async Task<bool> SettleVersion(Task<bool> download)
    {
        var complete = await download;
        if (complete)
            PreferencesManager.AppVersion = environment.Version;
        return complete;
    }

    private void ShowPopupOnSignal(ShowAssetsDownloadPopupSignal signal) => frames.Run(() => CheckAssets(skipVersion: true));

    private async Task<bool> Download(IReadOnlyCollection<string> assets)
    {
        do
        {
            if (!await ShowPopupWindow())
                return false;

            var succeeded = await DownloadAssets(assets);
            if (succeeded)
            {
                _viewPopup?.SetPopupText(Localization.Get("loc_download_assets_loading_complete"));
                await frames.Delay(CompleteSeconds);
                _viewPopup?.Close();
                return true;
            }

            if (_viewPopup is null)
                return false;

            await frames.Delay(FailureSeconds);
        }
        while (_viewPopup is not null && await AskToTryAgain());

        return false;
    }

    /// <summary>True once the popup has made its entrance.</summary>
    private async Task<bool> ShowPopupWindow()
    {
        if (await GetView<AssetsDownloadViewPopup>() is not { } view)
            return false;

        var entrance = new TaskCompletionSource<bool>();
        _viewPopup = view;
        view.PopupShowAnimationFinished += () => entrance.TrySetResult(true);
        view.RequestCloseEvent += () =>
        {
            _viewPopup = null;
            entrance.TrySetResult(false);
        };
        view.UpdateProgress(0, "0%");
        view.SetPopupText(Localization.Get("loc_download_assets_loading_progress"));
        view.ShowPopup(instant: false);
        return await entrance.Task;
    }

    /// <summary>False when it has failed, and as soon as the player closes the popup.</summary>
    private async Task<bool> DownloadAssets(IReadOnlyCollection<string> assets)
    {
        var succeeded = false;
        var download = assetBundleManager.PreloadBundles(assets, (progress, finished, _) =>
        {
            succeeded = finished;
            _viewPopup?.UpdateProgress(progress, $"{(int)progress}%");
        });

        await frames.Until(() => download.IsCompleted || _viewPopup is null);
        if (download.IsFaulted)
            Log.Error("A download has failed", download.Exception);
        return succeeded;
    }

    private async Task<bool> AskToTryAgain()
    {
        var again = false;
        SignalBus.Fire(new ShowMessagePopupSignal
        {
            InfoMessageType = checkNetworkReachability.IsNetworkAvailable ? InfoMessageType.BadConnection : InfoMessageType.NoInternet,
            Callback = _ => again = true,
        });

        // The message takes the place of the download, and whoever sends it away with the back key has had enough.
        await frames.Until(() => !PopupManager.Contains<InfoMessageViewPopup>());
        return again;
    }
}
