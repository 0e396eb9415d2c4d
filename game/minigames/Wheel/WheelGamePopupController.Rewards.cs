using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Spins, boxes and video energy are saved as pending together with their cost. They are shown one at a time and granted
/// on collect, or else when the popup closes, or else at the next start.
/// </summary>
public sealed partial class WheelGamePopupController
{
    /// <summary>A box opens once the wheel and the reward screen are idle, if the fragments suffice.</summary>
    private bool _isBoxRequested;

    /// <summary>The reward that the wheel is turning to or that is on the screen.</summary>
    private WheelRewardData? Wheelreward { get; set; }

    private void ViewPopupOnSpinButtonTapEvent()
    {
        if (Wheelreward is not null || progressManager.GetWheelEnergyCount() <= 0 || progressManager.WheelSpin() is not { } reward)
            return;

        Wheelreward = reward;
        OpenView?.Spin(reward);
        AnalyticsManager.SpinWheel(reward.WheelRewardsAnalyticsType, progressManager.SpinsCount);
    }

    private void RequestBox()
    {
        _isBoxRequested = true;
        ShowNextReward();
    }

    private void FreeEnergyControllerOnAdsEnergyReceived(int count)
    {
        if (OpenView is null)
            GrantPendingRewards();
        else
            ShowNextReward();
    }

    private void ShowNextReward()
    {
        if (OpenView is null || Wheelreward is not null || _isEnteringLoveGame)
            return;

        if (_isBoxRequested && progressManager.PendingWheelRewards.Count == 0)
        {
            _isBoxRequested = false;
            progressManager.OpenWheelBox();
        }

        if (progressManager.PendingWheelRewards is [var next, ..])
            ShowReward(next);
    }

    private void ShowReward(WheelRewardData reward) => frames.Run(async () =>
    {
        Wheelreward = reward;
        if (OpenView is not { } view || !await WaitUntilSeen(view))
            return;

        SettingsReward(reward);
        if (reward.IsFragmentBoxReward)
            view.ShowFragmentsRewardScreen(reward);
        else
            view.ShowRewardScreen(reward);
    });

    /// <summary>A page may lie above the wheel, such as the trophies that a notice has opened. False if the wheel closes first.</summary>
    private Task<bool> WaitUntilSeen(WheelGameViewPopup view) =>
        PopupManager.WaitForTurnOnTop(() => PopupManager.GetCurrentPopupView() == view, view.Lifetime.Token);

    /// <summary>Experience flies to the header's player panel, which has to show the current level first.</summary>
    private void SettingsReward(WheelRewardData reward)
    {
        if (reward.WheelRewardType != WheelRewardType.Exp)
            return;

        currencyHeaderManager.UpdatePlayerInfo(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);
        currencyHeaderManager.SetAvatar(progressManager.PlayerAvatarSprite);
    }

    private async Task CollectReward(WheelGameViewPopup view)
    {
        // A prize collects itself after a while.
        if (Wheelreward is not { } reward || !await WaitUntilSeen(view))
            return;

        await view.HideRewardScreen(reward.WheelRewardType);
        if (view != OpenView)
            return;

        progressManager.CollectWheelReward(reward);
        Wheelreward = null;
        if (reward.WheelRewardType != WheelRewardType.Lives)
            ShowNextReward();
        else if (await WaitUntilSeen(view))
            RewardActionLoveGame();
    }

    private async Task GrantRewardsOfLastRun()
    {
        // Analytics has started by the time the menu is open, so the movements are reported.
        if (await frames.Until(() => gameSceneManager.GetCurrentScene() == GameScenes.Menu) && OpenView is null)
            GrantPendingRewards();
    }

    private void GrantPendingRewards()
    {
        foreach (var reward in progressManager.PendingWheelRewards.ToArray())
            progressManager.CollectWheelReward(reward);
    }
}
