/*
 * Shows a row for each network that has a link configured and opens that link in response to a
 * tap.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Opens the game's social pages in the browser. The popup stays open.</summary>
public sealed class SocialsPopupController(SignalBus signalBus, PopupManager popupManager, LinksData linksData, IDevice device)
    : PopupController<ShowSelectSocialNetworksPopupSignal, SocialsViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(SocialsViewPopup view, ShowSelectSocialNetworksPopupSignal signal)
    {
        // Which rows appear is settled here, while the popup is prepared; the handlers read their
        // link only at the tap.
        view.ShowLinks(linksData.TiktokLink.Length > 0, linksData.InstagramLink.Length > 0, linksData.FacebookLink.Length > 0);
        view.TiktokTapEvent += () => device.OpenLink(linksData.TiktokLink);
        view.InstagramTapEvent += () => device.OpenLink(linksData.InstagramLink);
        view.FacebookTapEvent += () => device.OpenLink(linksData.FacebookLink);
    }
}
