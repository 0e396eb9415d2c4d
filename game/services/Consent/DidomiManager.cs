namespace Kestrune.Manager;

/// <summary>
/// Asks the player for consent at the start and from the settings, passes the answer on to those who deliver adverts and
/// offers, and starts the adverts when they are agreed to.
/// </summary>
public sealed class DidomiManager(
    IAdsController adsController,
    IAdNetwork adNetwork,
    IOfferwallProvider offerwallProvider,
    QuendraDidomi consent,
    ServiceKeys keys,
    GameLanguages gameLanguages,
    Translations translations) : QuendraDidomi.IDelegate
{
    private readonly TaskCompletionSource _noticeHidden = new();

    /// <summary>Not before the game's own terms are accepted: where no answer is needed, adverts start from here.</summary>
    public void Initialize()
    {
        consent.Delegate = this;
        consent.AddEventListener(new() { HideNotice = () => _noticeHidden.TrySetResult(), Error = GoOnWithoutAnswer });
        consent.Setup(new(keys.DidomiApiKey, gameLanguages.GetLanguageCode(translations.CurrentLanguage), keys.DidomiNoticeId));
    }

    public void OnReceiveConsentStatus()
    {
        // A refusal is passed on too, and before anything is loaded: interstitials and banners come all the same.
        var privacy = new AdPrivacy(consent.IsConsentRequired, consent.HasAcceptedPersonalizedAdvertising);
        adNetwork.Privacy = privacy;
        offerwallProvider.Privacy = privacy;
        if (consent.HasAcceptedAdvertising)
            adsController.Initialize();
    }

    public void ShowNotice() => consent.ShowNotice();

    /// <summary>Lets the player change their mind.</summary>
    public void ShowSettings() => consent.ShowPreferences();

    /// <summary>Ends when the notice has been hidden, also when there was none to show or when it could not be shown.</summary>
    public Task OnHideNoticeAsync() => _noticeHidden.Task;

    /// <summary>Who cannot be asked has agreed to nothing, and plays all the same.</summary>
    private void GoOnWithoutAnswer(string reason)
    {
        Log.Warning(reason);
        _noticeHidden.TrySetResult();
    }
}
