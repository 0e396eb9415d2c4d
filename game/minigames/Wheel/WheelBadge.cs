/*
 * Supplies the main screen's badge with the current energy, read afresh whenever Count is asked
 * for, and calls Refresh when the energy changes. The subscription lasts from Initialize to
 * LateDispose.
 */
namespace Kestrune.Controllers;

/// <summary>The number of spins left, on the main screen's wheel button.</summary>
internal sealed class WheelBadge(ProgressManager progressManager) : MainScreenBadge(MenuTabs.Wheel), IInitializable, ILateDisposable
{
    public override int Count => progressManager.GetWheelEnergyCount();

    public void Initialize() => progressManager.CurrencyValueChangedEvent += ProgressManagerOnCurrencyValueChangedEvent;

    public void LateDispose() => progressManager.CurrencyValueChangedEvent -= ProgressManagerOnCurrencyValueChangedEvent;

    private void ProgressManagerOnCurrencyValueChangedEvent(Currency currency, int balance)
    {
        if (currency == Currency.Energy)
            Refresh();
    }
}
