/*
 * Shows the prize and pays it, steered by two flags in ProgressManager: IsLeagueWeekPaid and
 * IsLeaguePrizeDoubled. A finished video only sets the doubling flag and refreshes the view; the
 * grant itself is made in ViewPopupOnCollectButtonTapEvent. Place and prizes are read once in
 * Prepare and captured by the collect handler, so what is paid matches what was shown.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Pays the prize of the player's place once, doubled after a video. When its view has closed, <see cref="LeagueManager"/> finishes the week.</summary>
public sealed class RewardsPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    LeagueManager leagueManager,
    CheckNetworkReachability network,
    GameDataManager gameDataManager,
    IAdsController adsController,
    IFrames frames) : PopupController<ShowRewardsPopupSignal, RewardViewPopup>(signalBus, popupManager)
{
    /// <summary>
    /// Without a table there is no place to reward, and a paid week has nothing left to give, so in
    /// both cases no popup opens.
    /// </summary>
    protected override void OnSignal(ShowRewardsPopupSignal signal)
    {
        if (leagueManager.IsInitPlayers() && !progressManager.IsLeagueWeekPaid)
            base.OnSignal(signal);
    }

    protected override void Prepare(RewardViewPopup view, ShowRewardsPopupSignal signal)
    {
        var place = leagueManager.GetPlayerPlace();
        var prizes = LeaguePrize.Of(leagueManager.GetReward(place));
        // Already true if a video was watched but the prize was not collected. The view then opens
        // with doubled amounts and offers no second video.
        var isDoubled = progressManager.IsLeaguePrizeDoubled;
        view.InitPopup(prizes);
        if (isDoubled)
            view.UpdateReward(factor: 2);
        view.ShowX2CollectButton(!isDoubled && network.IsNetworkAvailable && adsController.IsRewardVideoAvailable);
        view.Show2Buttons(gameDataManager.ShowABRewardsScreen, OnCollect);
        view.CollectButtonTapEvent += OnCollect;
        view.CollectX2ButtonTapEvent += () => ViewPopupOnCollectX2ButtonTapEvent(view);

        // Passed to Show2Buttons and also subscribed to the collect event. A repeated call does no
        // harm, because the handler returns once the week is marked as paid.
        void OnCollect() => frames.Run(() => ViewPopupOnCollectButtonTapEvent(view, place, prizes));
    }

    private void ViewPopupOnCollectX2ButtonTapEvent(RewardViewPopup view) => adsController.ShowRewardedVideo(
        result =>
        {
            // The prize may have been collected before the video's result arrives. The doubling
            // flag is cleared only on payment, so setting it now would carry over to the next
            // week's prize.
            if (result == ShowResult.Finished && !progressManager.IsLeagueWeekPaid)
                UpdateRewardsX2(view);
        },
        gameDataManager.ShowABRewardsScreen ? "ad_reward_lovegame_2x1x" : "ad_reward_lovegame_2xtap",
        new AdRequestData { Advtype = AdvType.reward, Placement = AdPlacement.league_reward });

    private void UpdateRewardsX2(RewardViewPopup view)
    {
        // Set before the check for a disposed view, so that a doubling already earned is kept and
        // Prepare finds it the next time.
        progressManager.IsLeaguePrizeDoubled = true;
        if (view.Disposed)
            return;

        view.ShowX2CollectButton(false);
        view.UpdateReward(factor: 2);
    }

    private async Task ViewPopupOnCollectButtonTapEvent(RewardViewPopup view, int place, CurrencyPrice[] prizes)
    {
        if (progressManager.IsLeagueWeekPaid)
            return;

        // Saved in one commit with the grant: a restart during the animation cannot pay again.
        progressManager.IsLeagueWeekPaid = true;
        // Both values must be read here: the balances before the grant, as the starting point of
        // the collect animation, and the multiplier before the flag is cleared below. A prize of
        // 50 coins with the flag set is granted as 100.
        var (before, multiplier) = (progressManager.GetBalances(prizes), progressManager.IsLeaguePrizeDoubled ? 2 : 1);
        progressManager.IsLeaguePrizeDoubled = false;
        foreach (var prize in prizes)
            progressManager.AddCurrency(prize.CurrentCurrency, prize.Price * multiplier, ResourceTargetPlacement.tournament_reward, "", [place, multiplier]);

        // The grant is complete by now, so the animation only shows the step from the old balances
        // to the new ones.
        await view.CollectRewards(before, progressManager.GetBalances(prizes));
        view.Close();
    }
}
