using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>
/// The three popups of the first use of the camera: a warning, a hint about light, and the prompt to search. It runs beside the date,
/// stores each step at once, and keeps the screen dimmed from one popup to the next.
/// </summary>
public sealed class ARTutorialController(SignalBus signalBus, ProgressManager progressManager, PopupManager popupManager, DateARView view, IFrames frames)
    : ILateDisposable
{
    private const float Dim = 0.5f;

    private bool _isLoadPerson;
    private bool _isDimmed;

    /// <summary>The player has switched to the camera.</summary>
    public bool IsAR { get; set; }

    public bool isFinish => progressManager.IsTutorialARFinished();

    private ARTutorialSteps Step => progressManager.GetARTutorialStep();

    public async Task StartTutorial(CancellationToken stop)
    {
        if (isFinish)
        {
            view.SetActiveChatView(true);
            return;
        }

        Subcribe();
        try
        {
            await RunSteps(stop);
        }
        finally
        {
            UnSubcribe();
        }
    }

    public void SetCompletedStep(ARTutorialSteps step)
    {
        switch (step)
        {
            case ARTutorialSteps.ShowARWarning:
                // The character's arrival may have completed it while its popup was open.
                if (Step == ARTutorialSteps.ShowARWarning)
                {
                    progressManager.CompleteARTutorialStep(ARTutorialSteps.ShowARLight);
                    AnalyticsManager.ArTutorialStep("tutorial_vip_start");
                }

                if (!_isLoadPerson)
                {
                    view.SetActiveChatView(true);
                    Undim();
                }

                break;
            case ARTutorialSteps.ShowARLight:
                progressManager.CompleteARTutorialStep(ARTutorialSteps.ShowARSearch);
                break;
            case ARTutorialSteps.ShowARSearch:
                AnalyticsManager.ArTutorialStep("tutorial_vip_finish");
                progressManager.CompleteARTutorialStep(ARTutorialSteps.Finished);
                Undim();
                break;
        }
    }

    // The dim layer belongs to the whole game and would outlast the scene.
    public void LateDispose() => Undim();

    private void Subcribe() => signalBus.Subscribe<LoadPersonAR>(LoadARPerson);

    private void UnSubcribe() => signalBus.Unsubscribe<LoadPersonAR>(LoadARPerson);

    private async Task RunSteps(CancellationToken stop)
    {
        if (!await frames.Until(() => IsAR, stop))
            return;

        if (Step == ARTutorialSteps.ShowARWarning && await Prepare("tutorial_ar_open", stop))
            signalBus.Fire(new ShowARWarningMessageViewPopupSignal { Callback = () => SetCompletedStep(ARTutorialSteps.ShowARWarning) });
        if (!await WaitUntilPast(ARTutorialSteps.ShowARWarning, stop))
            return;

        if (Step == ARTutorialSteps.ShowARLight && await Prepare(null, stop))
            signalBus.Fire(new ShowARTutorialLightViewPopupSignal { Callback = () => SetCompletedStep(ARTutorialSteps.ShowARLight) });
        if (!await WaitUntilPast(ARTutorialSteps.ShowARLight, stop))
            return;

        if (Step == ARTutorialSteps.ShowARSearch && await Prepare("tutorial_ar_radar", stop))
            signalBus.Fire(new ShowARTutorialFindCharacterViewPopupSignal { Callback = () => SetCompletedStep(ARTutorialSteps.ShowARSearch) });
        await popupManager.WaitForTurn(stop);
    }

    private Task<bool> WaitUntilPast(ARTutorialSteps step, CancellationToken stop) =>
        popupManager.WaitForTurn(() => Step != step && _isLoadPerson && IsAR, stop);

    /// <summary>Dims the screen for a popup. False when the scene has ended.</summary>
    private async Task<bool> Prepare(string? analyticsAction, CancellationToken stop)
    {
        if (analyticsAction is not null)
            AnalyticsManager.ArTutorialStep(analyticsAction);

        // The dim layer lets taps through, and a tap on the mode switch now would put the popup over the drawn background.
        view.Interactable = false;
        _isDimmed = true;
        await popupManager.FadeInPopup(Dim);
        view.Interactable = true;
        if (!await popupManager.WaitForTurn(stop))
            return false;

        view.SetActiveChatView(false);
        return true;
    }

    private void Undim()
    {
        if (_isDimmed)
            frames.Run(popupManager.FadeOutPopup);
        _isDimmed = false;
    }

    private void LoadARPerson(LoadPersonAR signal)
    {
        _isLoadPerson = true;
        if (IsAR)
            view.SetActiveChatView(false);
        if (Step == ARTutorialSteps.ShowARWarning)
            SetCompletedStep(ARTutorialSteps.ShowARWarning);
    }
}
