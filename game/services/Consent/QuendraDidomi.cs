namespace Kestrune.Manager;

/// <summary>
/// What the player has agreed to share. Where the law asks for no answer, everything is allowed once the game's own terms are
/// accepted; where it does, nothing is until there is one. Delegate and listeners hear of everything in the next frame.
/// </summary>
public sealed class QuendraDidomi(ServiceSettings settings, SignalBus signalBus, IFrames frames)
{
    private const string AnswerKey = "consent_answer";

    private readonly List<QuendraDidomiEventListener> _listeners = [];
    private bool _isNotice;

    public interface IDelegate
    {
        /// <summary>What the player allows has become known, or has changed.</summary>
        void OnReceiveConsentStatus();
    }

    public IDelegate? Delegate { private get; set; }

    public bool IsConsentRequired => settings.IsConsentRequired;

    /// <summary>The player has to be asked.</summary>
    public bool IsNoticeDue => IsConsentRequired && !PreferencesWrapper.Exists(AnswerKey);

    public bool HasAcceptedAgreement => Choice.Reports;

    public bool HasAcceptedAdvertising => Choice.Advertising;

    public bool HasAcceptedPersonalizedAdvertising => Choice.PersonalizedAdvertising;

    /// <summary>Videos and offers first lead to the question.</summary>
    public bool IsAdvertisingRefused => IsConsentRequired && !HasAcceptedAdvertising;

    /// <summary>The game may tell how it is played.</summary>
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
            TellStatus();
            Tell(static listener => listener.ConsentChanged?.Invoke());
        }
    }

    public void AddEventListener(QuendraDidomiEventListener listener)
    {
        if (!_listeners.Contains(listener))
            _listeners.Add(listener);
    }

    /// <summary>The stand-in needs no keys, and asks in the game's own words.</summary>
    public void Setup(QuendraDidomiInitializeParameters parameters)
    {
        Log.Info($"Consent is set up with {parameters}.");
        Tell(static listener => listener.Ready?.Invoke());
        TellStatus();
    }

    /// <summary>Asks who has not answered yet. Everybody else sees nothing, and the notice counts as hidden.</summary>
    public void ShowNotice()
    {
        if (IsNoticeDue)
            Ask(isNotice: true);
        else
            Tell(static listener => listener.HideNotice?.Invoke());
    }

    public void ShowPreferences() => Ask(isNotice: false);

    /// <summary>The question has left the screen, answered or not.</summary>
    public void OnHide()
    {
        var wasNotice = _isNotice;
        Tell(listener => (wasNotice ? listener.HideNotice : listener.HidePreferences)?.Invoke());
    }

    private void Ask(bool isNotice)
    {
        if (settings.ConsentFails)
        {
            Tell(static listener => listener.Error?.Invoke("There is nobody to ask the player for consent."));
            return;
        }

        _isNotice = isNotice;
        signalBus.Fire<ShowConsentPopupSignal>();
        Tell(listener => (isNotice ? listener.ShowNotice : listener.ShowPreferences)?.Invoke());
    }

    private void TellStatus() => frames.Post(() => Delegate?.OnReceiveConsentStatus());

    private void Tell(Action<QuendraDidomiEventListener> news)
    {
        foreach (var listener in _listeners)
            frames.Post(() => news(listener));
    }
}
