using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Opens the game's pages outside the game. The popup stays, for the next one.</summary>
public sealed class SocialsPopupController(SignalBus signalBus, PopupManager popupManager, LinksData linksData, IDevice device, IFrames frames)
    : BasePopupController(signalBus, popupManager)
{
    private SocialsViewPopup? _viewPopup;

    public override void Initialize() => SignalBus.Subscribe<ShowSelectSocialNetworksPopupSignal>(GetPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.TiktokTapEvent += OpenTiktok;
        _viewPopup.InstagramTapEvent += OpenInstagram;
        _viewPopup.FacebookTapEvent += OpenFacebook;
        _viewPopup.RequestCloseEvent += Unsubscribe;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.TiktokTapEvent -= OpenTiktok;
        _viewPopup.InstagramTapEvent -= OpenInstagram;
        _viewPopup.FacebookTapEvent -= OpenFacebook;
        _viewPopup.RequestCloseEvent -= Unsubscribe;
    }

    private void GetPopup(ShowSelectSocialNetworksPopupSignal signal) => frames.Run(async () =>
    {
        if (await GetView<SocialsViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    });

    private void OpenTiktok() => device.OpenLink(linksData.TiktokLink);

    private void OpenInstagram() => device.OpenLink(linksData.InstagramLink);

    private void OpenFacebook() => device.OpenLink(linksData.FacebookLink);
}
