using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Upgrades the totem and says what has improved.</summary>
public sealed class TotemPopupController(SignalBus signalBus, PopupManager popupManager, GameDataManager gameDataManager, ProgressManager progressManager)
    : PopupController<ShowTotemPopupSignal, TotemViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(TotemViewPopup view, ShowTotemPopupSignal signal)
    {
        var hasGrown = progressManager.UpdateStageTotem();
        var (balance, stage) = (gameDataManager.TotemBalanceData, progressManager.StageTotem);
        var wait = TimeSpan.FromMinutes(balance.GetTimeForOpen(stage));
        if (!hasGrown)
            view.ShowFullyGrown(wait);
        else if (balance.IsUpdateTime(stage))
            view.SettingsPopup(wait - TimeSpan.FromMinutes(balance.GetTimeForOpen(stage - 1)));
        else
            view.SettingsPopup($"{balance.GetCountUpdateReward(stage)}", wait);
    }
}
