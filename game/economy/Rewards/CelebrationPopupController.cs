using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Shows one celebration after the other: a request that comes while something is open waits for its turn, none is dropped.
/// Each gets a view of its own.
/// </summary>
public abstract class CelebrationPopupController<TView>(SignalBus signalBus, PopupManager popupManager, IFrames frames)
    : BasePopupController(signalBus, popupManager)
    where TView : CelebrationViewPopup, new()
{
    protected IFrames Frames => frames;

    /// <summary>The open one, until it begins to close.</summary>
    protected TView? ViewPopup { get; private set; }

    /// <summary>Waits for a quiet moment.</summary>
    protected async Task<TView> GetViewInTurn()
    {
        do
            await frames.Until(() => !PopupManager.IsPopupOpened);
        while ((ViewPopup = await GetView<TView>()) is null);
        return ViewPopup;
    }

    protected override void Subscribe()
    {
        ViewPopup!.PopupShowAnimationFinished += ViewPopupOnPopupShowAnimationFinished;
        ViewPopup.CollectButtonTapEvent += ViewPopupOnCollectButtonTapEvent;
        ViewPopup.CollectX2ButtonTapEvent += ViewPopupOnCollectX2ButtonTapEvent;
        ViewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        ViewPopup!.PopupShowAnimationFinished -= ViewPopupOnPopupShowAnimationFinished;
        ViewPopup.CollectButtonTapEvent -= ViewPopupOnCollectButtonTapEvent;
        ViewPopup.CollectX2ButtonTapEvent -= ViewPopupOnCollectX2ButtonTapEvent;
        ViewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
        ViewPopup = null;
    }

    protected virtual void ViewPopupOnPopupShowAnimationFinished()
    {
    }

    protected abstract void ViewPopupOnCollectButtonTapEvent();

    protected virtual void ViewPopupOnCollectX2ButtonTapEvent()
    {
    }

    /// <summary>However it closes.</summary>
    protected virtual void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
