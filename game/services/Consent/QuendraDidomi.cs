namespace Kestrune.Manager;

/// <summary>
/// What the player has agreed to share. Where the law asks for no answer, everything is allowed once the game's own terms are
/// accepted; where it does, nothing is until there is one.
/// </summary>
public sealed class QuendraDidomi(ServiceSettings settings, SignalBus signalBus)
{
    private const string AnswerKey = "consent_answer";

    public event Action? ConsentChangedEvent;

    /// <summary>The question is no longer on the screen, answered or not.</summary>
    public event Action? HideNoticeEvent;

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

    /// <summary>Asks who has not answered yet. Everybody else sees nothing, and the notice counts as hidden.</summary>
    public void ShowNotice()
    {
        if (IsNoticeDue)
            ShowPreferences();
        else
            OnHideNotice();
    }

    public void ShowPreferences() => signalBus.Fire<ShowConsentPopupSignal>();

    public void OnHideNotice() => HideNoticeEvent?.Invoke();
}
