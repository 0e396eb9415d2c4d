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
    /// <param name="isDue">Asked when that has come: there is no view when nothing is left to celebrate by then.</param>
    /// <param name="when">A further condition for the moment.</param>
    protected async Task<TView?> GetViewInTurn(Func<bool>? isDue = null, Func<bool>? when = null)
    {
        TView? view;
        do
        {
            if (!await PopupManager.WaitForTurn(() => when?.Invoke() != false) || isDue?.Invoke() == false)
                return null;
        }
        while ((view = await GetView<TView>()) is null);

        view.PopupShowAnimationFinished += ViewPopupOnPopupShowAnimationFinished;
        view.CollectButtonTapEvent += ViewPopupOnCollectButtonTapEvent;
        view.CollectX2ButtonTapEvent += ViewPopupOnCollectX2ButtonTapEvent;
        view.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
        return ViewPopup = view;
    }

    protected virtual void ViewPopupOnPopupShowAnimationFinished()
    {
    }

    protected abstract void ViewPopupOnCollectButtonTapEvent();

    protected virtual void ViewPopupOnCollectX2ButtonTapEvent()
    {
    }

    /// <summary>However it closes.</summary>
    protected virtual void ViewPopupOnRequestCloseEvent() => ViewPopup = null;
}
