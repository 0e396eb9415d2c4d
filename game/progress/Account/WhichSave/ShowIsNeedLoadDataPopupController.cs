using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Lets the player choose between the cloud's save and the local one. Exactly one of the signal's two callbacks is called. A player who was away
/// when the session restarted is asked again in the new menu.
/// </summary>
public sealed class ShowIsNeedLoadDataPopupController(SignalBus signalBus, PopupManager popupManager, GameSceneManager gameSceneManager, IFrames frames)
    : PopupController<ShowIsNeedLoadDataPopupSignal, ShowIsNeedLoadDataViewPopup>(signalBus, popupManager), ILateDisposable
{
    private ShowIsNeedLoadDataPopupSignal? _open;

    public override void Initialize()
    {
        base.Initialize();
        gameSceneManager.SessionRestartEvent += AskAgain;
    }

    public void LateDispose() => gameSceneManager.SessionRestartEvent -= AskAgain;

    protected override async void OnSignal(ShowIsNeedLoadDataPopupSignal signal)
    {
        if (!await Show(signal))
            signal.CloseCallback?.Invoke();
    }

    protected override void Prepare(ShowIsNeedLoadDataViewPopup view, ShowIsNeedLoadDataPopupSignal signal)
    {
        _open = signal;
        view.ShowSaves(signal.InTheCloud, signal.OnTheDevice);
        view.ConfirmTapEvent += () => Answer(view, true);
        view.CancelTapEvent += () => Answer(view, false);
        view.DismissEvent += ViewPopupOnDismissEvent;
    }

    private void Answer(ShowIsNeedLoadDataViewPopup view, bool answer)
    {
        var signal = _open;
        _open = null;
        signal?.Callback?.Invoke(answer);
        view.Close();
    }

    private void ViewPopupOnDismissEvent()
    {
        _open?.CloseCallback?.Invoke();
        _open = null;
    }

    private void AskAgain()
    {
        if (_open is not { } signal)
            return;

        _open = null;
        frames.Run(async () =>
        {
            if (await PopupManager.WaitForTurn(() => gameSceneManager.GetCurrentScene() == GameScenes.Menu))
                OnSignal(signal);
        });
    }
}
