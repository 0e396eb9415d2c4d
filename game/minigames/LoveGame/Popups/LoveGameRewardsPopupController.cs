using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Pays a completed stage when its box is collected, doubled after a video. Until then the scene counts the reward as pending.</summary>
public sealed class LoveGameRewardsPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    IAdsController adsController,
    CheckNetworkReachability checkNetworkReachability,
    IFrames frames) : PopupController<ShowLoveGameRewardsPopupSignal, LoveGameRewardsViewPopup>(signalBus, popupManager), ILateDisposable
{
    private readonly Lifetime _lifetime = new();
    private bool _doubleRewards;

    public void LateDispose() => _lifetime.Dispose();

    protected override async void OnSignal(ShowLoveGameRewardsPopupSignal signal)
    {
        if (await PopupManager.WaitForTurn(_lifetime.Token))
            await Show(signal);
    }

    protected override void Prepare(LoveGameRewardsViewPopup view, ShowLoveGameRewardsPopupSignal signal)
    {
        var reward = signal.Rewards ?? new();
        CurrencyPrice[] rewards = [new(Currency.Coins, reward.Coins), new(Currency.Gifts, reward.Presents), new(Currency.Exp, reward.Lights), new(Currency.Energy, reward.Energy)];

        _doubleRewards = false;
        view.InitPopup(rewards, signal.RewardSprite, signal.StartPosition, signal.IsFinish);
        view.ShowX2CollectButton(checkNetworkReachability.IsNetworkAvailable && adsController.IsRewardVideoAvailable);
        view.Show2Buttons(gameDataManager.ShowABRewardsScreen);
        view.CollectX2ButtonTapEvent += () => ShowVideo(view);
        view.CollectButtonTapEvent += () => frames.Run(() => Collect(view, rewards, signal.CurrentStage));
    }

    private void ShowVideo(LoveGameRewardsViewPopup view) => adsController.ShowRewardedVideo(result =>
    {
        if (result != ShowResult.Finished || view.Disposed)
            return;

        _doubleRewards = true;
        view.ShowX2CollectButton(false);
        view.UpdateReward(factor: 2);
    }, gameDataManager.ShowABRewardsScreen ? "ad_reward_lovegame_2x1x" : "ad_reward_lovegame_2xtap",
        new AdRequestData { Advtype = AdvType.reward, Placement = AdPlacement.flirt_box });

    private async Task Collect(LoveGameRewardsViewPopup view, CurrencyPrice[] rewards, int stage)
    {
        var (before, multiplier) = (progressManager.GetBalances(rewards), _doubleRewards ? 2 : 1);
        progressManager.CountPrizeLoveGame++;
        foreach (var reward in rewards)
        {
            if (reward.CurrentCurrency == Currency.Exp)
                progressManager.AddExperience(reward.Price, ExperienceSource.LoveGame, delayed: true);
            else
                progressManager.AddCurrency(reward.CurrentCurrency, reward.Price * multiplier, ResourceTargetPlacement.flirt_box, "", [stage, multiplier]);
        }

        progressManager.InitDelayedXp(view.XpView);
        await view.CollectRewards(before, progressManager.GetBalances(rewards));
        view.Close();
    }
}
