namespace Kestrune.Controllers;

/// <summary>The number of free gifts that wait in the shop.</summary>
internal sealed class ShopBadge(ProgressManager progressManager) : MainScreenBadge(MenuTabs.Bank)
{
    public override int Count => (progressManager.IsBankAdsFreeCoinsAvailable ? 1 : 0) + (progressManager.IsBankAdsFreeGiftsAvailable ? 1 : 0);
}
