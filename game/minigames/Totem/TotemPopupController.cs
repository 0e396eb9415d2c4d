/*
 * Chooses which text the totem popup shows. Prepare lets ProgressManager advance the stage first
 * and reads StageTotem afterwards, so the wait and the reward count belong to the stage just
 * reached.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Introduces the totem or, once its first reward has been collected, upgrades it and says what has improved.</summary>
public sealed class TotemPopupController(SignalBus signalBus, PopupManager popupManager, GameDataManager gameDataManager, ProgressManager progressManager)
    : PopupController<ShowTotemPopupSignal, TotemViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(TotemViewPopup view, ShowTotemPopupSignal signal)
    {
        var hasGrown = progressManager.UpdateStageTotem();
        var (balance, stage) = (gameDataManager.TotemBalanceData, progressManager.StageTotem);
        var wait = TimeSpan.FromMinutes(balance.GetTimeForOpen(stage));
        if (!progressManager.IsShowTotemTutorial)
            view.SettingsPopup(wait, isUpdate: false);
        else if (!hasGrown)
            view.ShowFullyGrown(wait);
        else if (balance.IsUpdateTime(stage))
            view.SettingsPopup(wait - TimeSpan.FromMinutes(balance.GetTimeForOpen(stage - 1)), isUpdate: true);
        else
            view.SettingsPopup($"{balance.GetCountUpdateReward(stage)}", wait);
    }
}
