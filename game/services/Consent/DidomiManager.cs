using Kestrune.Data.Consent;

namespace Kestrune.Manager;

/// <summary>
/// Sets up the consent platform, passes the player's answer to the ad network and the offerwall, and starts the adverts once they are accepted.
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

    /// <summary>Call it only after the game's own terms are accepted: where consent is not required, it starts the adverts.</summary>
    public void Initialize()
    {
        consent.Delegate = this;
        consent.EnableFirebaseConsentSetting = true;

        var listener = new QuendraDidomiEventListener();
        listener.HideNotice += HideNoticeEventListenerOnHideNotice;
        listener.Error += HideNoticeEventListenerOnError;
        consent.AddEventListener(listener);
        consent.Setup(new(
            keys.DidomiAppKey, LocalConfigurationPath: null, RemoteConfigurationUrl: null, ProviderId: null, DisableDidomiRemoteConfig: false,
            gameLanguages.GetLanguageCode(translations.CurrentLanguage), keys.DidomiNoticeKey, TvNoticeId: null, AndroidTvEnabled: false));
    }

    public void OnReceiveConsentStatus()
    {
        // A refusal is passed on too, before anything is loaded: interstitials and banners are shown without consent.
        var privacy = new AdPrivacy(consent.IsConsentRequired, consent.HasAcceptedPersonalizedAdvertising);
        adNetwork.Privacy = privacy;
        offerwallProvider.Privacy = privacy;
        if (consent.HasAcceptedAdvertising)
            adsController.Initialize();
    }

    public void ShowNotice() => consent.ShowNotice();

    /// <summary>Opens the consent preferences, where the player can change an earlier answer.</summary>
    public void ShowSettings() => consent.ShowPreferences(QuendraDidomi.Views.Purposes);

    /// <summary>Completes when the notice has closed, or if there was none to show, or if it failed to load.</summary>
    public Task OnHideNoticeAsync() => _noticeHidden.Task;

    private void HideNoticeEventListenerOnHideNotice(object? sender, HideNoticeEvent args) => _noticeHidden.TrySetResult();

    /// <summary>The game starts without consent rather than waiting for a notice that never comes.</summary>
    private void HideNoticeEventListenerOnError(object? sender, ErrorEvent args)
    {
        Log.Warning($"{args.ErrorType}: {args.ErrorMessage}");
        _noticeHidden.TrySetResult();
    }
}
