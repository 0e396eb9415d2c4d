/*
 * Maps the names of the wheel and totem popups to actions that fire their signals. No action
 * prepares progress, so what a popup shows depends on the player's current state.
 */
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class WheelSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(WheelGameViewPopup)] = () => Fire(new ShowWheelPopupSignal()),
        [nameof(WheelAdsFreeEnergyViewPopup)] = () => Fire(new ShowWheelAdsFreeEnergyPopupSignal()),
        [nameof(WheelUnlockedViewPopup)] = () => Fire(new ShowWheelUnlockedPopupSignal()),
        [nameof(TotemViewPopup)] = () => Fire(new ShowTotemPopupSignal()),
        [nameof(TotemRewardsViewPopup)] = () => Fire(new ShowTotemRewardsPopupSignal()),
    };
}
