using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Tells what a box can hold before it is bought.</summary>
public sealed class PhotoGiftsBoxInfoPopupController(SignalBus signalBus, PopupManager popupManager, GameDataManager gameDataManager)
    : BasePopupController(signalBus, popupManager)
{
    private PhotoGiftsBoxInfoViewPopup? _viewPopup;
    private ShopPhotoGifts _photoGifts = new();

    public override void Initialize() => SignalBus.Subscribe<ShowLootBoxInfoSignal>(GetPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.Init(_photoGifts, gameDataManager.GetPossibleRewards(_photoGifts.LootboxType));
        _viewPopup.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.CloseButtonTapEvent += _viewPopup.Close;
        _viewPopup.RequestCloseEvent += Unsubscribe;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.CloseButtonTapEvent -= _viewPopup.Close;
        _viewPopup.RequestCloseEvent -= Unsubscribe;
    }

    private async void GetPopup(ShowLootBoxInfoSignal signal)
    {
        if (signal.PhotoGifts is not { } photoGifts || await GetView<PhotoGiftsBoxInfoViewPopup>() is null)
            return;

        _photoGifts = photoGifts;
        ShowPopup(out _viewPopup);
    }
}
