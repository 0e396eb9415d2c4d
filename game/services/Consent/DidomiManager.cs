namespace Kestrune.Manager;

/// <summary>Asks the player for consent at the start and from the settings, and starts the adverts when they are agreed to.</summary>
public sealed class DidomiManager(IAdsController adsController, QuendraDidomi consent)
{
    private readonly TaskCompletionSource _noticeHidden = new();
    private bool _isInitialized;

    /// <summary>Adverts start here for who has agreed to them before.</summary>
    public void Initialize()
    {
        if (_isInitialized)
            return;

        _isInitialized = true;
        consent.ReadyEvent += OnReceiveConsentStatus;
        consent.ConsentChangedEvent += OnReceiveConsentStatus;
        consent.HideNoticeEvent += () => _noticeHidden.TrySetResult();
        consent.ErrorEvent += ConsentOnErrorEvent;
        consent.Setup();
    }

    public void ShowNotice() => consent.ShowNotice();

    /// <summary>Lets the player change their mind.</summary>
    public void ShowSettings() => consent.ShowPreferences();

    /// <summary>Ends when the notice has been hidden, also when there was none to show or when it could not be shown.</summary>
    public Task OnHideNoticeAsync() => _noticeHidden.Task;

    /// <summary>Who cannot be asked has agreed to nothing, and plays all the same.</summary>
    private void ConsentOnErrorEvent(string message)
    {
        Log.Warning(message);
        _noticeHidden.TrySetResult();
    }

    private void OnReceiveConsentStatus()
    {
        if (consent.HasAcceptedAdvertising)
            adsController.Initialize();
    }
}
