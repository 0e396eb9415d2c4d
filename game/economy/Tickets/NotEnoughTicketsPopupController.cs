using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Offers a photo for coins when the tickets do not suffice. The caller's action makes the purchase.</summary>
public sealed class NotEnoughTicketsPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowNotEnoughTicketsSignal, NotEnoughTicketsViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(NotEnoughTicketsViewPopup view, ShowNotEnoughTicketsSignal signal)
    {
        view.CloseButtonTapEvent += view.Close;
        view.PurchaseButtonTapEvent += () =>
        {
            // Close first, because the purchase may open a popup of its own.
            view.Close();
            signal.PurchaseAction?.Invoke();
        };

        if (signal.ProfileData is { } profile)
        {
            view.SetProfile(Localization.Get(profile.ProfileName), profile.BundleId, progressManager.LoadOrCreateBookProgress(profile).IsStoryOver);
            view.SetTickets(progressManager.GetTicketsCount(profile.BundleId), progressManager.GetPhotoTicketsPrice(profile.BundleId));
        }

        view.SetPrice(signal.PriceCoins);
        view.SetExperience(progressManager.GetXpCount(ExperienceSource.Photo));
        view.SetEventCount(progressManager.FindEventPoints(ExperienceSource.Photo));
    }
}
