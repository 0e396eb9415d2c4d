/*
 * Shows the reward of a completed stage and pays it when the player collects. Prepare builds the
 * four rewards, applies a doubling that is already stored and decides whether the video is
 * offered. ShowVideo stores the doubling in the progress manager, and Collect reads it, clears it,
 * grants the rewards and then animates the balances. Because the flag lives in the progress
 * manager and not in the view, it outlasts the popup.
 */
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

    public void LateDispose() => _lifetime.Dispose();

    protected override async void OnSignal(ShowLoveGameRewardsPopupSignal signal)
    {
        if (await PopupManager.WaitForTurn(_lifetime.Token))
            await Show(signal);
    }

    protected override void Prepare(LoveGameRewardsViewPopup view, ShowLoveGameRewardsPopupSignal signal)
    {
        var reward = signal.Rewards ?? new();
        // The order decides where the cards lie in the view: coins and gifts in the upper row,
        // experience and energy in the lower.
        CurrencyPrice[] rewards = [new(Currency.Coins, reward.Coins), new(Currency.Gifts, reward.Presents), new(Currency.Exp, reward.Lights), new(Currency.Energy, reward.Energy)];

        var isDoubled = progressManager.IsPrizeDoubledLoveGame;
        view.InitPopup(rewards, signal.RewardSprite, signal.StartPosition, signal.IsFinish);
        // Comes after InitPopup, which creates the cards that are counted up here.
        if (isDoubled)
            view.UpdateReward(factor: 2);
        // The video is offered only if the prize is not doubled yet, the network is available and
        // a video is ready.
        view.ShowX2CollectButton(!isDoubled && checkNetworkReachability.IsNetworkAvailable && adsController.IsRewardVideoAvailable);
        view.Show2Buttons(gameDataManager.ShowABRewardsScreen);
        view.CollectX2ButtonTapEvent += () => ShowVideo(view);
        view.CollectButtonTapEvent += () => frames.Run(() => Collect(view, rewards, signal.CurrentStage));
    }

    private void ShowVideo(LoveGameRewardsViewPopup view) => adsController.ShowRewardedVideo(result =>
    {
        if (result != ShowResult.Finished)
            return;

        // Stored before the check for a disposed view, so a finished video counts even if the
        // popup is gone; the next Prepare picks it up.
        progressManager.IsPrizeDoubledLoveGame = true;
        if (view.Disposed)
            return;

        view.ShowX2CollectButton(false);
        view.UpdateReward(factor: 2);
    }, gameDataManager.ShowABRewardsScreen ? "ad_reward_lovegame_2x1x" : "ad_reward_lovegame_2xtap",
        new AdRequestData { Advtype = AdvType.reward, Placement = AdPlacement.flirt_box });

    private async Task Collect(LoveGameRewardsViewPopup view, CurrencyPrice[] rewards, int stage)
    {
        // Both are read before anything changes: the balances are the start of the count, and the
        // flag is cleared on the next line.
        var (before, multiplier) = (progressManager.GetBalances(rewards), progressManager.IsPrizeDoubledLoveGame ? 2 : 1);
        progressManager.IsPrizeDoubledLoveGame = false;
        progressManager.CountPrizeLoveGame++;
        foreach (var reward in rewards)
        {
            // Experience is never doubled, just as the view leaves its card alone. With a
            // multiplier of 2, 50 coins pay 100, while 10 experience stay 10.
            if (reward.CurrentCurrency == Currency.Exp)
                progressManager.AddExperience(reward.Price, ExperienceSource.LoveGame, delayed: true);
            else
                progressManager.AddCurrency(reward.CurrentCurrency, reward.Price * multiplier, ResourceTargetPlacement.flirt_box, "", [stage, multiplier]);
        }

        progressManager.InitDelayedXp(view.XpView);
        // The second set of balances is read after the grant and before the animation starts, so
        // it holds the final numbers.
        await view.CollectRewards(before, progressManager.GetBalances(rewards));
        view.Close();
    }
}
