using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>The badges of the main screen, each read anew from whoever knows.</summary>
internal sealed class MainScreenAlerts(
    MainScreenView view, ProgressManager progressManager, TrophyManager trophyManager, GameSceneManager gameSceneManager)
{
    public void Update()
    {
        UpdateActiveChatsCount();
        UpdateAlertProfile();
        UpdateShopAlert();
    }

    public void UpdateActiveChatsCount() => view.SetChatsCount(progressManager.GetActiveChatsCount());

    /// <summary>Something can be collected on the profile: from the totem or for a trophy.</summary>
    public void UpdateAlertProfile()
    {
        if (gameSceneManager.GetCurrentScene() is GameScenes.LoveGame or GameScenes.AR)
            return;

        var isTotemWaiting = progressManager.IsShowTotem && (progressManager.IsGetPrizeTotem || !progressManager.IsShowTotemTutorial);
        view.SetActiveAlertProfile(isTotemWaiting || trophyManager.HaveUnlockedRewards());
    }

    /// <summary>Newcomers are not sent into the shop.</summary>
    public void UpdateShopAlert()
    {
        var gifts = (progressManager.IsBankAdsFreeCoinsAvailable ? 1 : 0) + (progressManager.IsBankAdsFreeGiftsAvailable ? 1 : 0);
        view.SetActiveAlertShop(progressManager.PlayerLevel > 1 ? gifts : 0);
    }
}
