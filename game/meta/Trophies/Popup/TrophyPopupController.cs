using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lists the trophies, pays their stage rewards and video rewards, and pays out the offerwall's credits.</summary>
public sealed class TrophyPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    TrophyManager trophyManager,
    IAdsController adsController,
    CheckNetworkReachability network,
    CurrencyHeaderManager header,
    IFrames frames) : PopupController<ShowTrophyPopupSignal, TrophyViewPopup>(signalBus, popupManager)
{
    /// <summary>The trophies whose video reward is on offer. Kept for the run, not saved.</summary>
    private readonly HashSet<string> _adsTrophyIdList = [];

    /// <summary>The page has slid in. A payout before that would open its popup over a moving page.</summary>
    private bool _hasArrived;

    /// <summary>The reward that the header shows with its balance. A newer one, collected while this one flies there, takes its place.</summary>
    private CurrencyPrice? _rewardInHeader;

    public override void Initialize()
    {
        base.Initialize();

        // The offers were earned by the save that is being replaced.
        progressManager.ProgressLoadedEvent += _adsTrophyIdList.Clear;
    }

    protected override void Prepare(TrophyViewPopup view, ShowTrophyPopupSignal signal)
    {
        _hasArrived = false;
        var trophies = trophyManager.GetTrophiesProgress();
        ShowPlayer(view);
        view.InitPopup([.. trophies.OrderByDescending(static trophy => trophy.HasUnlockedRewards).ThenBy(static trophy => trophy.Definition.Order)]);
        if (signal.Id.Length > 0)
            frames.Run(() => view.ScrollToTrophies(signal.Id));
        foreach (var trophy in trophies.Where(trophy => OffersVideo(trophy) && adsController.IsRewardVideoAvailable))
            view.ShowAdsReward(trophy, trophy.GetAdsRewards());

        adsController.CheckBalance();
        Subscribe(view);
    }

    private void Subscribe(TrophyViewPopup view)
    {
        view.BackButtonTapEvent += ViewPopupOnBackButtonTapEvent;
        view.OfferwallTapEvent += ViewPopupOnOfferwallTapEvent;
        view.CollectButtonTapEvent += ViewPopupOnCollectButtonTapEvent;
        view.PopupShowAnimationFinished += ViewPopupOnPopupShowAnimationFinished;
        view.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
        progressManager.OfferwallCreditsUpdate += OnOfferwallCredits;
        progressManager.PlayerGainExpEvent += OnExperienceGain;
    }

    private void Unsubscribe()
    {
        progressManager.OfferwallCreditsUpdate -= OnOfferwallCredits;
        progressManager.PlayerGainExpEvent -= OnExperienceGain;
    }

    private void ViewPopupOnBackButtonTapEvent() => View.Close();

    private void ViewPopupOnRequestCloseEvent()
    {
        adsController.RequestOfferwallUpdate();
        Unsubscribe();
    }

    private void ViewPopupOnPopupShowAnimationFinished()
    {
        _hasArrived = true;
        PayOutOfferwall();
    }

    private void OnOfferwallCredits(int credits) => PayOutOfferwall();

    private void OnExperienceGain(XpView gain) => ShowPlayer(View);

    private bool OffersVideo(TrophyProgressData trophy) => _adsTrophyIdList.Contains(trophy.Id) && !trophy.HasUnlockedRewards;

    private void ShowPlayer(TrophyViewPopup view)
    {
        view.PlayerStatus.SetPlayerInfo(
            progressManager.PlayerLevel, progressManager.PlayerLevelProgressExp, progressManager.PlayerNextLevelProgressExp, progressManager.PlayerName);
        view.SetAvatar(progressManager.PlayerAvatarSprite);
    }

    /// <summary>The reward popup grants the coins while it handles the signal, so grant and reset are saved together.</summary>
    private void PayOutOfferwall()
    {
        if (!_hasArrived || progressManager.GetOfferwallBalance() is not (> 0 and var credits))
            return;

        SignalBus.Fire(new ShowRewardPopupSignal { RewardType = RewardType.OfferWall, CurrencyPrices = [new(Currency.Coins, credits)] });
        progressManager.ResetOfferwallBalance();
    }

    private void ViewPopupOnOfferwallTapEvent()
    {
        if (network.IsNetworkAvailable)
            adsController.ShowOfferWall();
        else
            SignalBus.ShowNoInternetPopup();
    }

    private void ViewPopupOnCollectButtonTapEvent(string trophyId)
    {
        if (trophyManager.GetTrophyProgress(trophyId) is not { } trophy)
            return;

        if (OffersVideo(trophy))
            CollectWithAds(View, trophy);
        else if (trophy.HasUnlockedRewards)
            CollectStage(View, trophy);
    }

    private void CollectStage(TrophyViewPopup view, TrophyProgressData trophy)
    {
        trophyManager.CollectRewards(trophy.Id);
        view.UpdateTrophyView(trophy);
        frames.Run(() => ShowReward(view, trophy.CollectedRewards!));
        if (trophy.HasUnlockedRewards)
            return;

        _adsTrophyIdList.Add(trophy.Id);
        view.ShowAdsReward(trophy, trophy.GetAdsRewards());
    }

    private void CollectWithAds(TrophyViewPopup view, TrophyProgressData trophy)
    {
        if (!network.IsNetworkAvailable)
            SignalBus.ShowNoInternetPopup();
        else if (!adsController.IsRewardVideoAvailable)
            SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoAds });
        else
            adsController.ShowRewardedVideo(OnVideoEnd, "ad_reward_achievements", new() { Advtype = AdvType.reward, Placement = AdPlacement.achievement_adv });

        void OnVideoEnd(ShowResult result)
        {
            if (result != ShowResult.Finished || !_adsTrophyIdList.Remove(trophy.Id) || trophyManager.CollectAdsRewards(trophy.Id) is not { } reward || view.Closing)
                return;

            view.UpdateTrophyView(trophy);
            frames.Run(() => ShowReward(view, reward));
        }
    }

    /// <summary>Presents a reward that has been granted already, and flies it to the header.</summary>
    private async Task ShowReward(TrophyViewPopup view, CurrencyPrice reward)
    {
        // A video's reward is granted while the advert still covers the screen.
        if (await PopupManager.WaitForTurnOnTop(static () => true, view.Lifetime.Token))
            await (reward.CurrentCurrency == Currency.Exp ? ShowExperience(view, reward) : ShowCurrency(view, reward));
    }

    private async Task ShowCurrency(TrophyViewPopup view, CurrencyPrice reward)
    {
        _rewardInHeader = reward;
        var balance = progressManager.GetCurrencyCount(reward.CurrentCurrency);
        header.SetCurrencyCount(reward.CurrentCurrency, balance - reward.Price);
        _ = header.ShowCurrencyPanel(CurrencyPanelPositions.DailyWindow);
        if (await view.ShowReward(reward) && await view.CollectRewards(header.TargetIcon, header.Flights) && _rewardInHeader == reward)
            await header.SetCurrencyCountAnimation(balance);
        if (_rewardInHeader == reward)
            await header.HideCurrencyPanel();
    }

    private async Task ShowExperience(TrophyViewPopup view, CurrencyPrice reward)
    {
        header.UpdatePlayerInfo(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);
        header.SetAvatar(progressManager.PlayerAvatarSprite);
        _ = header.ShowPlayerPanel();
        var flight = await view.ShowReward(reward) ? view.CollectXpRewards(header) : header.HidePLayerPanel().Task;

        // Experience is granted as delayed; collect it so that the level fills as the star arrives. On a screen with its own level view that would
        // hide the header's panel, so there it is collected after the flight.
        if (header.ScreenPlayerView is not null)
            await flight;
        progressManager.InitDelayedXp(new XpView());
        await flight;
    }
}
