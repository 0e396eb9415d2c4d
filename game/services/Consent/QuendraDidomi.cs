namespace Kestrune.Manager;

/// <summary>
/// What the player has agreed to share. Where the law asks for no answer, everything is allowed once the game's own terms are
/// accepted; where it does, nothing is until there is one.
/// </summary>
public sealed class QuendraDidomi(ServiceSettings settings, SignalBus signalBus)
{
    private const string AnswerKey = "consent_answer";

    private bool _isNotice;

    /// <summary>The player's choice is known from now on.</summary>
    public event Action? ReadyEvent;

    /// <summary>With the reason why the player cannot be asked.</summary>
    public event Action<string>? ErrorEvent;

    public event Action? ConsentChangedEvent;

    public event Action? ShowNoticeEvent;

    /// <summary>The question is no longer on the screen, answered or not.</summary>
    public event Action? HideNoticeEvent;

    public event Action? ShowPreferencesEvent;

    public event Action? HidePreferencesEvent;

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
            ConsentChangedEvent?.Invoke();
        }
    }

    /// <summary>Whoever wants to hear of it has subscribed by now.</summary>
    public void Setup() => ReadyEvent?.Invoke();

    /// <summary>Asks who has not answered yet. Everybody else sees nothing, and the notice counts as hidden.</summary>
    public void ShowNotice()
    {
        if (IsNoticeDue)
            Ask(isNotice: true, ShowNoticeEvent);
        else
            HideNoticeEvent?.Invoke();
    }

    public void ShowPreferences() => Ask(isNotice: false, ShowPreferencesEvent);

    public void OnHide() => (_isNotice ? HideNoticeEvent : HidePreferencesEvent)?.Invoke();

    private void Ask(bool isNotice, Action? showEvent)
    {
        if (settings.ConsentFails)
        {
            ErrorEvent?.Invoke("There is nobody to ask the player for consent.");
            return;
        }

        _isNotice = isNotice;
        signalBus.Fire<ShowConsentPopupSignal>();
        showEvent?.Invoke();
    }
}
