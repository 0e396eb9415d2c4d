/*
 * Connects the wheel's view to the saved progress and keeps the energy refill running. Initialize
 * subscribes to progress, video energy and pause events for the controller's whole life, while
 * Prepare fills a newly opened view and connects its buttons. CheckEnergy and UpdateEnergyTimer
 * form a loop: one grants what is due and starts a wait, the other calls it back when the wait
 * ends. Wheelreward and _isBoxRequested hold what the open popup is busy with, and closing clears
 * them before the pending rewards are granted.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Runs the wheel of fortune, and refills its energy whether or not the popup is open.</summary>
public sealed partial class WheelGamePopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    WheelRewardsData wheelRewardsData,
    GameSceneManager gameSceneManager,
    WheelAdsFreeEnergyPopupController freeEnergyController,
    CurrencyHeaderManager currencyHeaderManager,
    ApplicationPauseManager applicationPauseManager,
    IFrames frames,
    IClock clock) : PopupController<ShowWheelPopupSignal, WheelGameViewPopup>(signalBus, popupManager), ILateDisposable
{
    private CancellationTokenSource? _timerCancellationToken;

    public override void Initialize()
    {
        base.Initialize();
        // A broken table is only logged; the wheel still starts.
        foreach (var fault in wheelRewardsData.FindFaults())
            Log.Error($"The wheel's table is broken: {fault}");

        progressManager.ProgressLoadedEvent += ProgressManagerOnProgressLoadedEvent;
        progressManager.CurrencyValueChangedEvent += ProgressManagerOnCurrencyValueChangedEvent;
        freeEnergyController.AdsEnergyReceived += FreeEnergyControllerOnAdsEnergyReceived;
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseManagerOnApplicationPauseEvent;
    }

    public void LateDispose()
    {
        _timerCancellationToken?.Cancel();
        // A view that closes after this no longer grants rewards through a disposed controller.
        OpenView?.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
        progressManager.ProgressLoadedEvent -= ProgressManagerOnProgressLoadedEvent;
        progressManager.CurrencyValueChangedEvent -= ProgressManagerOnCurrencyValueChangedEvent;
        freeEnergyController.AdsEnergyReceived -= FreeEnergyControllerOnAdsEnergyReceived;
        applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseManagerOnApplicationPauseEvent;
    }

    protected override void Prepare(WheelGameViewPopup view, ShowWheelPopupSignal signal)
    {
        view.InitCurrency(progressManager.CoinsCount, progressManager.GiftsCount);
        view.InitRewardsBar(progressManager.GetWheelRewardsProgress(), gameDataManager.WheelRewardsTarget);
        view.InitEnergyBar(progressManager.GetWheelEnergyCount(), gameDataManager.WheelEnergyMax);
        view.InitWheelRewards(wheelRewardsData.GetRewardsList());
        SettingsLoveGameButton();
        // The running countdown may have begun before this view opened, so it is restarted here to
        // give the view its timer.
        CheckEnergy();
        UpdateFragmentButtonState();
        AnalyticsManager.ShowWheelGame(progressManager.PlayerLevel, progressManager.GetWheelEnergyCount());

        view.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
        view.BackButtonTapEvent += view.Close;
        view.SpinButtonTapEvent += ViewPopupOnSpinButtonTapEvent;
        view.WheelStopEvent += ShowReward;
        // The lambda keeps its own view, so CollectReward can tell whether that view is still the
        // open one after its waits.
        view.CollectButtonTapEvent += () => frames.Run(() => CollectReward(view));
        view.FragmentRewardCollectButtonTapEvent += RequestBox;
        view.EnergyButtonTapEvent += SignalBus.Fire<ShowWheelAdsFreeEnergyPopupSignal>;
        view.ShopButtonTapEvent += currency =>
            SignalBus.Fire(new ShowShopPopupSignal { Currency = currency, ShopCallType = ShopCallTypes.ShowShop, Placement = ShopPlacements.wheel_screen });
        view.AmurButtonTapEvent += EnterLoveGame;
        view.FinishTimeLoveGame += SettingsLoveGameButton;
    }

    private void ViewPopupOnRequestCloseEvent()
    {
        // Read before the reward is cleared: the player panel is shown only for experience, so
        // only then is it hidden.
        if (Wheelreward?.WheelRewardType == WheelRewardType.Exp)
            currencyHeaderManager.HidePLayerPanel();
        (Wheelreward, _isBoxRequested) = (null, false);
        // The reward on the screen is still pending until it is collected, so closing early grants
        // it here too.
        GrantPendingRewards();
    }

    private void ProgressManagerOnProgressLoadedEvent()
    {
        CheckEnergy();
        if (progressManager.PendingWheelRewards.Count > 0)
            frames.Run(GrantRewardsOfLastRun);
    }

    private void ApplicationPauseManagerOnApplicationPauseEvent(bool paused)
    {
        // The countdown follows game time, which stands still during a pause.
        if (!paused)
            CheckEnergy();
    }

    /// <summary>
    /// Balances and energy are redrawn for a change in any currency. Fragments slide first and only
    /// then ask for a box, so the bar is seen to fill before the box appears.
    /// </summary>
    private void ProgressManagerOnCurrencyValueChangedEvent(Currency currency, int balance)
    {
        if (OpenView is { } view)
        {
            view.UpdateCurrency(progressManager.CoinsCount, progressManager.GiftsCount);
            view.UpdateEnergyBar(progressManager.GetWheelEnergyCount());
            if (currency == Currency.Fragments)
                view.UpdateRewardsBar(balance).Then(RequestBox);
            UpdateFragmentButtonState();
        }

        // Spending or gaining energy can change when the next point is due, so the countdown is
        // worked out again, even with the popup closed.
        if (currency == Currency.Energy)
            CheckEnergy();
    }

    private void UpdateFragmentButtonState() =>
        OpenView?.SetEffectFragmentRewardButton(progressManager.GetWheelRewardsProgress() >= gameDataManager.WheelRewardsTarget);

    /// <summary>Grants the energy that is due and restarts the countdown to the next point.</summary>
    private void CheckEnergy()
    {
        if (!progressManager.IsProgressLoaded)
            return;

        // A grant runs this method again, so cancel only afterwards.
        var next = progressManager.UpdateWheelEnergy();
        // When a grant has run this method again, that inner run has already started a countdown;
        // cancelling it here leaves just the one started below.
        _timerCancellationToken?.Cancel();
        if (next is null)
            return;

        // The due time is in local time, so it is compared with the local clock: due at 12:10:00
        // and now 12:07:30 gives a wait of 150 seconds.
        var remaining = next.Value - clock.Local();
        OpenView?.InitTimer(remaining, isActive: true);
        var stop = (_timerCancellationToken = new()).Token;
        frames.Run(() => UpdateEnergyTimer(remaining, stop));
    }

    /// <summary>
    /// A cancelled wait ends the task without calling CheckEnergy, so a replaced countdown can't
    /// start another one.
    /// </summary>
    private async Task UpdateEnergyTimer(TimeSpan remaining, CancellationToken stop)
    {
        // One more frame: a point is only due strictly after its time.
        if (await frames.Delay(remaining.TotalSeconds, stop) && await frames.Next(stop))
            CheckEnergy();
    }
}
