using Kestrune.AR;
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>
/// The stage of a room date. It switches between the drawn background (2D mode) and the camera (AR mode), finds a place for the character
/// and keeps them turned to the player. <see cref="DateARController"/> plays the story on it.
/// </summary>
public sealed partial class ARController(
    ARDeviceSupport deviceSupport,
    IARSession session,
    DateARView view,
    ARTutorialController tutorial,
    SignalBus signalBus,
    PermissionManager permissionManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    ApplicationPauseManager pauseManager,
    IFrames frames,
    IClock clock) : IInitializable, ILateDisposable
{
    private readonly Lifetime _lifetime = new();
    private bool _isSexMode;

    /// <summary>The AR mode was on when the intimate scene began.</summary>
    private bool _isPrevAr = true;

    /// <summary>Raised once, in the scene's first frame.</summary>
    public event Action? StartEvent;

    public bool IsAR { get; private set; }

    /// <summary>The scene has ended. Loads and answers that arrive later must do nothing.</summary>
    public bool IsDestroyed => _lifetime.Ended;

    public ARCamera GetCameraAR => session.Camera;

    public void Initialize()
    {
        view.SearchTapEvent += StartTracking;
        view.ScaleUpTapEvent += () => StepScale(up: true);
        view.ScaleDownTapEvent += () => StepScale(up: false);
        view.SwitchModeTapEvent += SwitchMode;
        view.ShowSexSceneEvent += EnterIntimateScene;
        view.SetBackGroundEvent += LeaveIntimateScene;
        session.PointCloudsChangedEvent += OnPointCloudsChanged;
        pauseManager.ApplicationPauseEvent += OnApplicationPause;
        frames.Run(async () =>
        {
            if (await frames.Next(_lifetime.Token))
                Start();
        });
    }

    public void LateDispose()
    {
        _lifetime.Dispose();
        session.Camera.Active = false;
        session.PointCloudsChangedEvent -= OnPointCloudsChanged;
        pauseManager.ApplicationPauseEvent -= OnApplicationPause;
        progressManager.IsDateNow = false;
    }

    /// <summary>True switches to the 2D mode; false does nothing.</summary>
    public void SetSceneSave(bool isSave)
    {
        if (isSave)
            SetMode(isAR: false);
    }

    private void Start()
    {
        if (progressManager.GetCurrentBookProgress()?.CurrentDateARSave is { NeedToLoadSave: true, SexVariant: true, Silent: true })
        {
            IsAR = permissionManager.IsCameraPermission || deviceSupport.ARStatus != ARSessionState.Unsupported;
            EnterIntimateScene();
            StartEvent?.Invoke();
            return;
        }

        frames.Run(() => tutorial.StartTutorial(_lifetime.Token));
        view.SetActiveSwitchButton(_activePerson);
        SetMode(isAR: false);
        StartEvent?.Invoke();
        progressManager.IsDateNow = true;
    }

    private void SetMode(bool isAR)
    {
        tutorial.IsAR = IsAR = isAR;
        SettingScene();
    }

    private void SettingScene()
    {
        Stand.Reset();
        Person?.ResetScale();
        Person?.SetActiveShadow(IsAR);
        ShowCamera();
        view.SetActiveUIAR(IsAR && _activePerson);
        StopTracking();
        Stand.Active = !IsAR && _activePerson;
        if (!IsAR)
            Person?.SetDefaultSkin();
        else if (_activePerson && tutorial.isFinish)
            StartTracking();
    }

    private void ShowCamera()
    {
        view.SettingsSwitchButton(IsAR);
        view.SetActiveBack(!IsAR);
        session.Camera.Active = IsAR;
    }

    private void SwitchMode()
    {
        if (IsAR)
            SetMode(isAR: false);
        else
            CheckPermission();
        UpdateSwitchButton();
    }

    private void CheckPermission()
    {
        if (deviceSupport.ARStatus == ARSessionState.Unsupported)
        {
            progressManager.IsShowUnSupportARMessage = true;
            signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.ArCoreNotAvailable, Callback = _ => StayIn2D() });
            return;
        }

        permissionManager.CheckCamera(isGranted =>
        {
            // The answer can come after the date has ended, or after an intimate scene has begun behind the prompt.
            if (IsDestroyed)
                return;

            if (!isGranted)
            {
                signalBus.Fire(new ShowRequestCameraPermissionPopupSignal { Callback = StayIn2D });
                return;
            }

            deviceSupport.ARSessionEnable = true;
            if (_isSexMode)
                _isPrevAr = true;
            else
                SetMode(isAR: true);
        });
    }

    private void StayIn2D()
    {
        if (!IsDestroyed)
            SetMode(isAR: false);
    }

    private void EnterIntimateScene()
    {
        if (_isSexMode)
            return;

        (_isSexMode, _isPrevAr) = (true, IsAR);
        view.SetActiveSwitchButton(false);
        if (!IsAR)
            return;

        IsAR = false;
        Stand.Reset();
        Stand.Active = false;
        ShowCamera();
        view.SetActiveUIAR(false);
        StopTracking();
    }

    private void LeaveIntimateScene()
    {
        var returnsToCamera = _isSexMode && _isPrevAr;
        _isSexMode = false;
        if (returnsToCamera)
            SwitchMode();
        UpdateSwitchButton();
    }

    private void UpdateSwitchButton() => view.SetActiveSwitchButton(IsAR || _activePerson);

    /// <summary>The player is back from the system settings, so the date needs no second start.</summary>
    private void OnApplicationPause(bool isPaused)
    {
        if (!isPaused)
            progressManager.SetResetArTimer(false);
    }
}
