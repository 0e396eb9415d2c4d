using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Opens every photo of the game. The photo's stored record decides between scratch mode and view mode.</summary>
public sealed class FullScreenImagePopupController(
    ResourcesManager resourcesManager,
    ProgressManager progressManager,
    CardSwipeParams cardSwipeParams,
    AssetBundleManager assetBundleManager,
    IReviewManager reviewManager,
    CheckNetworkReachability network,
    SignalBus signalBus,
    PopupManager popupManager,
    GameSceneManager gameSceneManager,
    IFrames frames,
    IClock clock) : BasePopupController<FullScreenImageViewPopup>(signalBus, popupManager)
{
    private const double SecondsBetweenVibrations = 0.1;
    private const float PercentClearAgain = 0.4f;

    private ShowFullScreenImagePopupSignal _signal = new();
    private Photo _photo = new();
    private ScratchModeType _scratchModeType;
    private float _lastProgress;
    private double _nextVibroTime;

    /// <summary>The review request after a reveal has succeeded.</summary>
    private bool _isReviewPrepared;

    public override void Initialize() => SignalBus.Subscribe<ShowFullScreenImagePopupSignal>(signal => frames.Run(() => GetPopup(signal)));

    /// <summary>Resets the vibration throttle.</summary>
    public void ResetController() => (_lastProgress, _nextVibroTime) = (0, 0);

    private async Task GetPopup(ShowFullScreenImagePopupSignal signal)
    {
        var photo = signal.PhotoData ?? throw new ArgumentException("There is no photo to show.", nameof(signal));
        if (await GetView() is not { } view)
            return;

        (_signal, _photo) = (signal, photo);
        await ShowPopupWindow(view);
    }

    private async Task ShowPopupWindow(FullScreenImageViewPopup view)
    {
        _isReviewPrepared = false;
        ResetController();

        var mode = FindMode();
        var playPhase = _signal.IsGiftsPhoto && _signal.ImageMode != FullScreenImageMode.View;
        var normal = _signal.NormalSpriteMini ?? await resourcesManager.GetSprite(_photo.PhotoIdMini);
        var blurred = _signal.BlurredSpriteMini ?? await resourcesManager.GetBlurredSprite(_photo.PhotoIdMini);
        var isShowPhase = await PreparePhase(view);
        if (view.Closing)
            return;

        if (normal is null)
        {
            // The picture did not load. Keep the photo blurred, so that it can be scratched later.
            PopupManager.Close(view);
            SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = network.IsNetworkAvailable ? InfoMessageType.BadConnection : InfoMessageType.NoInternet });
            return;
        }

        Subscribe(view);
        if (mode == FullScreenImageMode.Scratch)
            SubscribeImageScratchProgress(view);
        view.ShowPopup(instant: false);
        frames.Run(() => view.ShowImage(_signal.TargetImage, normal, blurred, mode, isShowPhase, playPhase));

        var fullSize = await assetBundleManager.GetSprite(_photo.PhotoId);
        if (!view.Disposed)
            view.UpdateMainImage(fullSize, isHd: true);
    }

    private void Subscribe(FullScreenImageViewPopup view)
    {
        view.CloseWindowTapEvent += ViewPopupOnCloseWindowTapEvent;
        view.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
        view.DismissedEvent += ViewPopupOnCloseEvent;

        void ViewPopupOnCloseWindowTapEvent() => view.Close();

        // Here and not on the tap, so that the thumbnail returns however the view is closed.
        void ViewPopupOnRequestCloseEvent() => frames.Run(() => view.HidePhoto(_photo));

        void ViewPopupOnCloseEvent() => frames.Run(ShowRateUs);
    }

    private FullScreenImageMode FindMode()
    {
        if (_signal.ProfileData is not { } profile)
        {
            _scratchModeType = _signal.ScratchModeType;
            return _signal.ImageMode;
        }

        progressManager.GetPhoto(profile, ref _photo);
        if (_photo is { IsPurchased: false, IsFree: false })
            Log.Warning("photo is locked");
        _scratchModeType = _photo.IsBlurred ? ScratchModeType.Normal : _signal.ScratchModeType;
        return _photo.IsBlurred || _scratchModeType == ScratchModeType.Repeat ? FullScreenImageMode.Scratch : FullScreenImageMode.View;
    }

    /// <summary>Fills in a gift photo's caption. Returns whether to show it.</summary>
    private async Task<bool> PreparePhase(FullScreenImageViewPopup view)
    {
        if (!_signal.IsShowPhase || _photo is not GiftsPhoto { Message: { } message } || _signal.ProfileData is not { } profile)
            return false;

        // Preparing the book again would reset this character's open chat.
        if (progressManager.CurrentBookId != profile.BundleId)
            await progressManager.PrepareBookProgressForGame(profile);
        view.InitPhase(progressManager.GetCurrentBookAvatarSprite(), progressManager.GetBookText(message.TranslationIndex));
        return _photo.IsPurchased;
    }

    private void SubscribeImageScratchProgress(FullScreenImageViewPopup view)
    {
        view.EraseProgressUpdate += ViewPopupOnEraseProgressUpdate;

        // A drag can continue during the closing animation.
        view.RequestCloseEvent += () => view.EraseProgressUpdate -= ViewPopupOnEraseProgressUpdate;

        void ViewPopupOnEraseProgressUpdate(float progress)
        {
            var now = clock.GameTime.TotalSeconds;
            if (progress > _lastProgress && now > _nextVibroTime)
            {
                (_lastProgress, _nextVibroTime) = (progress, now + SecondsBetweenVibrations);
                Vibration.VibrateFeather();
            }

            var isRepeat = _scratchModeType == ScratchModeType.Repeat;
            if (progress <= (isRepeat ? PercentClearAgain : cardSwipeParams.PerecentClearPhotos))
                return;

            view.EraseProgressUpdate -= ViewPopupOnEraseProgressUpdate;
            frames.Run(() => isRepeat ? OnRepeatPhotoScratched(view) : OnNormalPhotoScratched(view));
        }
    }

    private Task OnRepeatPhotoScratched(FullScreenImageViewPopup view)
    {
        PopupManager.Effects.PlayReaction();
        return view.CompletePhotoAnimation();
    }

    private async Task OnNormalPhotoScratched(FullScreenImageViewPopup view)
    {
        // Saved before the animation, so that quitting now does not lose the reveal.
        if (_signal.ProfileData is { } profile)
            progressManager.RemoveBlurPhoto(profile, _photo);

        await OnRepeatPhotoScratched(view);

        var answer = await reviewManager.RequestReviewFlow();
        _isReviewPrepared = answer == ReviewErrorCode.NoError;
        if (!_isReviewPrepared)
            Log.Warning($"The review request failed: {answer}");
    }

    /// <summary>Asks for a store review at most once in 60 days. The period also starts when no review was prepared.</summary>
    private async Task ShowRateUs()
    {
        if (!progressManager.CheckRateUsAvailable())
            return;

        progressManager.SaveRateUsUsed();
        if (!_isReviewPrepared)
            return;

        _isReviewPrepared = false;

        // After the chat, so that the prompt does not come between the player and the story.
        await PopupManager.WaitForTurn(() => gameSceneManager.GetCurrentScene() == GameScenes.Menu);
        var answer = await reviewManager.LaunchReviewFlow();
        if (answer != ReviewErrorCode.NoError)
            Log.Warning($"The review prompt failed: {answer}");
    }
}
