using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Offers the photo for coins to whoever is short of tickets. It pays nothing itself: whoever asked does.</summary>
public sealed class NotEnoughTicketsPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowNotEnoughTicketsSignal, NotEnoughTicketsViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(NotEnoughTicketsViewPopup view, ShowNotEnoughTicketsSignal signal)
    {
        view.CloseButtonTapEvent += view.Close;
        view.PurchaseButtonTapEvent += () =>
        {
            // Closing first: what is bought may open above it.
            view.Close();
            signal.PurchaseAction?.Invoke();
        };

        if (signal.ProfileData is { } profile)
        {
            view.SetProfile(Localization.Get(profile.ProfileName), profile.BundleId);
            view.SetTickets(progressManager.GetTicketsCount(profile.BundleId), progressManager.GetPhotoTicketsPrice(profile.BundleId));
        }

        view.SetPrice(signal.PriceCoins);
        view.SetGain(progressManager.GetXpCount(ExperienceSource.Photo), progressManager.FindEventPoints(ExperienceSource.Photo));
    }
}
