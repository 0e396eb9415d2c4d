using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Grants and shows a gift. The grant is made at once, because the popup may have to wait for its turn.</summary>
public sealed class RewardPopupController(SignalBus signalBus, PopupManager popupManager, IFrames frames, ProgressManager progressManager)
    : BasePopupController<RewardsViewPopup>(signalBus, popupManager)
{
    private const double PauseSeconds = 0.5;

    /// <summary>Long enough for one count-up to end, and for the header to show the next currency, before the next flight comes near it.</summary>
    private const double ArrivalsApart = Motion.Count + 0.5;

    public override void Initialize() => SignalBus.Subscribe<ShowRewardPopupSignal>(ShowPopup);

    private void ShowPopup(ShowRewardPopupSignal signal)
    {
        var balances = new List<CurrencySpanData>();
        foreach (var reward in signal.CurrencyPrices)
        {
            var before = progressManager.GetCurrencyCount(reward.CurrentCurrency);
            progressManager.AddCurrencyReward(reward, signal.RewardType);
            balances.Add(new() { Currency = reward.CurrentCurrency, BaseValue = before, NewValue = progressManager.GetCurrencyCount(reward.CurrentCurrency) });
        }

        if (balances.Count > 0)
            frames.Run(() => ShowPopup(signal, balances));
    }

    private async Task ShowPopup(ShowRewardPopupSignal signal, List<CurrencySpanData> balances)
    {
        // It opens above other popups, but not above another reward popup.
        if (!await PopupManager.WaitForTurnOnTop(() => !PopupManager.Contains<RewardsViewPopup>()) || await GetView() is not { } view)
            return;

        var isNewPlayer = signal.RewardType == RewardType.NewPlayer;
        view.Init(signal.CurrencyPrices);
        view.SetTitleText(Localization.Get(isNewPlayer ? "loc_reward_window_title" : "loc_trophies_offerwall_reward"));
        view.SetContentText(isNewPlayer ? Localization.Get("loc_reward_window_description") : "");
        var header = CurrencyHeaderManager.Instance;
        view.CollectButtonTapEvent += () => frames.Run(() => ViewPopupOnCollectButtonTapEvent(view, balances, isNewPlayer));
        view.RequestCloseEvent += () => header.HideCurrencyPanel();
        view.ShowPopup(instant: false);

        header.SetCurrencyCount(balances[0].Currency, balances[0].BaseValue);
        await header.ShowCurrencyPanel(CurrencyPanelPositions.DailyWindow);
    }

    /// <summary>Flies the rewards to the header in turn. The popup stays open meanwhile, because the header would overlap the balances of the screen below.</summary>
    private async Task ViewPopupOnCollectButtonTapEvent(RewardsViewPopup view, List<CurrencySpanData> balances, bool isNewPlayer)
    {
        if (isNewPlayer)
            AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_first_reward_collect);

        var header = CurrencyHeaderManager.Instance;
        view.EndChoice();
        var arrivals = balances.Select((_, prize) => Fly(view, prize)).ToArray();
        foreach (var (arrival, balance) in arrivals.Zip(balances))
        {
            header.SetCurrencyCount(balance.Currency, balance.BaseValue);
            if (!await arrival)
                return;

            await header.SetCurrencyCountAnimation(balance.NewValue);
        }

        if (await frames.Delay(PauseSeconds, view.Lifetime.Token))
            view.Close();
    }

    /// <summary>Starts the flight so that it arrives after the previous count-up.</summary>
    private async Task<bool> Fly(RewardsViewPopup view, int prize)
    {
        var header = CurrencyHeaderManager.Instance;
        return await frames.Delay(prize * ArrivalsApart, view.Lifetime.Token) && await view.FlyTo(prize, header.Target, header.Flights);
    }
}
