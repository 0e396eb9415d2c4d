using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// The base of the reward popups' controllers. A request that arrives while a popup is open waits for its turn and gets a new view.
/// </summary>
public abstract class CelebrationPopupController<TView>(SignalBus signalBus, PopupManager popupManager, IFrames frames)
    : BasePopupController<TView>(signalBus, popupManager)
    where TView : CelebrationViewPopup, new()
{
    protected IFrames Frames => frames;

    /// <summary>Waits for the popup's turn, then creates the view and subscribes to it.</summary>
    /// <param name="isDue">Tested when the turn has come. If it is false, no view is created.</param>
    /// <param name="when">An extra condition for the turn.</param>
    protected async Task<TView?> GetViewInTurn(Func<bool>? isDue = null, Func<bool>? when = null)
    {
        TView? view;
        do
        {
            if (!await PopupManager.WaitForTurn(() => when?.Invoke() != false) || isDue?.Invoke() == false)
                return null;
        }
        while ((view = await GetView()) is null);

        view.PopupShowAnimationFinished += ViewPopupOnPopupShowAnimationFinished;
        view.CollectButtonTapEvent += ViewPopupOnCollectButtonTapEvent;
        view.CollectX2ButtonTapEvent += ViewPopupOnCollectX2ButtonTapEvent;
        return view;
    }

    protected virtual void ViewPopupOnPopupShowAnimationFinished()
    {
    }

    protected abstract void ViewPopupOnCollectButtonTapEvent();

    protected virtual void ViewPopupOnCollectX2ButtonTapEvent()
    {
    }
}
