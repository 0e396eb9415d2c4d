/*
 * Opens the box info popup for signals that carry a photo gifts box: OnSignal filters them, then
 * Prepare fills the view with the possible rewards, name, picture and gradient, and connects its
 * close event.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Tells what a box can hold before it is bought.</summary>
public sealed class PhotoGiftsBoxInfoPopupController(SignalBus signalBus, PopupManager popupManager, GameDataManager gameDataManager)
    : PopupController<ShowLootBoxInfoSignal, PhotoGiftsBoxInfoViewPopup>(signalBus, popupManager)
{
    protected override void OnSignal(ShowLootBoxInfoSignal signal)
    {
        // Signals without such a box stop here, which is why Prepare can use PhotoGifts without a
        // null check.
        if (signal.PhotoGifts is not null)
            base.OnSignal(signal);
    }

    protected override void Prepare(PhotoGiftsBoxInfoViewPopup view, ShowLootBoxInfoSignal signal)
    {
        var box = signal.PhotoGifts!;
        var (rewards, name) = (gameDataManager.GetPossibleRewards(box.LootboxType), Localization.Get(box.NameBox));
        // An event box passes bare counts, which picks the overload that shows event points.
        if (box.LootboxType.IsEventBox())
            view.Init(rewards.Select(static gifts => gifts.Count), name);
        else
            view.Init(rewards, name);
        view.SetBoxSprite(box.PurchaseSprite);
        view.SetGradient(box.GradientHeader);
        view.CloseButtonTapEvent += ViewPopupOnCloseButtonTapEvent;

        void ViewPopupOnCloseButtonTapEvent() => view.Close();
    }
}
