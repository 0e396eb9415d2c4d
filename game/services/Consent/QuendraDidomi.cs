using Kestrune.Data.Consent;

namespace Kestrune.Manager;

/// <summary>
/// The consent platform's wrapper, with a local stand-in behind it. Where consent is not required, everything is allowed; where it is,
/// nothing is allowed until the player has answered. The delegate and the listeners are called in the next frame.
/// </summary>
public sealed class QuendraDidomi(ServiceSettings settings, SignalBus signalBus, QuendraDoOnMainThread mainThread)
{
    private const string AnswerKey = "consent_answer";

    private readonly List<QuendraDidomiEventListener> _listeners = [];
    private bool _isNotice;

    /// <summary>The pages of the preferences.</summary>
    public enum Views
    {
        Purposes = 0,
        SensitivePersonalInformation = 1,
        Vendors = 2,
    }

    public enum InitializationSkipReason
    {
        /// <summary>Consent is not required in the player's country.</summary>
        NotTcfCountry = 0,
        Timeout = 1,
    }

    public interface IDelegate
    {
        /// <summary>The consent status has been loaded or has changed.</summary>
        void OnReceiveConsentStatus();
    }

    public IDelegate? Delegate { private get; set; }

    /// <summary>Asks the platform to pass the consent status on to the back end's analytics. The stand-in always withholds events without consent.</summary>
    public bool EnableFirebaseConsentSetting { private get; set; }

    public bool IsConsentRequired => settings.IsConsentRequired;

    /// <summary>Consent is required, and the player has not answered yet.</summary>
    public bool IsNoticeDue => IsConsentRequired && !PreferencesWrapper.Exists(AnswerKey);

    public bool HasAcceptedAgreement => Choice.Reports;

    public bool HasAcceptedAdvertising => Choice.Advertising;

    public bool HasAcceptedPersonalizedAdvertising => Choice.PersonalizedAdvertising;

    /// <summary>Rewarded videos and the offerwall open the preferences instead.</summary>
    public bool IsAdvertisingRefused => IsConsentRequired && !HasAcceptedAdvertising;

    /// <summary>Analytics events may be sent.</summary>
    public bool AllowsReports => PreferencesManager.GdprAccepted && HasAcceptedAgreement;

    public ConsentChoice Choice
    {
        get
        {
            if (!IsConsentRequired)
                return ConsentChoice.All;

            return PreferencesWrapper.GetBoolList(AnswerKey) is [var reports, var advertising, var personalized]
                ? new(reports, advertising, personalized)
                : ConsentChoice.None;
        }
        set
        {
            PreferencesWrapper.SetBoolList(AnswerKey, [value.Reports, value.Advertising, value.PersonalizedAdvertising]);
            NotifyDelegate();
            NotifyListeners(static listener => listener.OnConsentChanged(new()));
        }
    }

    public void AddEventListener(QuendraDidomiEventListener? listener)
    {
        if (listener is not null && !_listeners.Contains(listener))
            _listeners.Add(listener);
    }

    /// <summary>The stand-in needs no keys and uses the game's own texts.</summary>
    public void Setup(QuendraDidomiInitializeParameters parameters)
    {
        QuendraLog.AddLog($"Consent is set up with {parameters}, {new { EnableFirebaseConsentSetting }}");
        if (Delegate is QuendraDidomiDelegate callbacks && (!IsConsentRequired || settings.ConsentFails))
        {
            var reason = IsConsentRequired ? InitializationSkipReason.Timeout : InitializationSkipReason.NotTcfCountry;
            mainThread.Execute(() => callbacks.OnInitializationSkipped(reason));
        }

        NotifyListeners(static listener => listener.OnReady(new()));
        NotifyDelegate();
    }

    /// <summary>If no notice is due, nothing is shown and it is reported as hidden.</summary>
    public void ShowNotice()
    {
        if (!IsNoticeDue)
            NotifyListeners(static listener => listener.OnHideNotice(new()));
        else if (OpenPopup(isNotice: true))
            NotifyListeners(static listener => listener.OnShowNotice(new()));
    }

    /// <summary>The stand-in has no vendors and collects no sensitive information, so every view opens the purposes.</summary>
    public void ShowPreferences(Views view)
    {
        QuendraLog.AddLog($"Consent preferences: {view}");
        if (OpenPopup(isNotice: false))
            NotifyListeners(static listener => listener.OnShowPreferences(new()));
    }

    /// <summary>Called when the consent popup has closed, answered or not.</summary>
    public void OnHide()
    {
        if (_isNotice)
            NotifyListeners(static listener => listener.OnHideNotice(new()));
        else
            NotifyListeners(static listener => listener.OnHidePreferences(new()));
    }

    private bool OpenPopup(bool isNotice)
    {
        if (settings.ConsentFails)
        {
            NotifyListeners(static listener => listener.OnError(new("The consent form could not be loaded.", ErrorType.ErrorLoadingUiResource)));
            return false;
        }

        _isNotice = isNotice;
        signalBus.Fire<ShowConsentPopupSignal>();
        return true;
    }

    private void NotifyDelegate() => mainThread.Execute(() => Delegate?.OnReceiveConsentStatus());

    private void NotifyListeners(Action<QuendraDidomiEventListener> raise)
    {
        foreach (var listener in _listeners)
            mainThread.Execute(() => raise(listener));
    }
}
