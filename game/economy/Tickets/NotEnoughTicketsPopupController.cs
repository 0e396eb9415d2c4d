using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Offers the photo for coins to whoever is short of tickets. It pays nothing itself: whoever asked does.</summary>
public sealed class NotEnoughTicketsPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : BasePopupController(signalBus, popupManager)
{
    private NotEnoughTicketsViewPopup? _viewPopup;
    private ShowNotEnoughTicketsSignal _signal = new();

    public override void Initialize() => SignalBus.Subscribe<ShowNotEnoughTicketsSignal>(GetPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        if (_signal.ProfileData is { } profile)
        {
            _viewPopup!.SetProfile(Localization.Get(profile.ProfileName), profile.BundleId);
            _viewPopup.SetTickets(progressManager.GetTicketsCount(profile.BundleId), progressManager.GetPhotoTicketsPrice(profile.BundleId));
        }

        var eventPoints = progressManager.GetRewardEventsPoint(ExperienceSource.Photo).Price;
        _viewPopup!.SetPrice(_signal.PriceCoins);
        _viewPopup.SetGain(progressManager.GetXpCount(ExperienceSource.Photo), progressManager.IsGetRewardsEventPoint && eventPoints >= 0 ? eventPoints : null);
        _viewPopup.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.PurchaseButtonTapEvent += ViewPopupOnPurchaseButtonTapEvent;
        _viewPopup.CloseButtonTapEvent += _viewPopup.Close;
        _viewPopup.RequestCloseEvent += Unsubscribe;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.PurchaseButtonTapEvent -= ViewPopupOnPurchaseButtonTapEvent;
        _viewPopup.CloseButtonTapEvent -= _viewPopup.Close;
        _viewPopup.RequestCloseEvent -= Unsubscribe;
    }

    private async void GetPopup(ShowNotEnoughTicketsSignal signal)
    {
        if (await GetView<NotEnoughTicketsViewPopup>() is null)
            return;

        _signal = signal;
        ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnPurchaseButtonTapEvent()
    {
        // Closing first: what is bought may open above it.
        var (view, purchase) = (_viewPopup!, _signal.PurchaseAction);
        view.Close();
        purchase?.Invoke();
    }
}
