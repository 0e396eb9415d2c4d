namespace Kestrune.Controllers;

/// <summary>The number of free gifts in the shop. A player on level 1 is not sent there yet.</summary>
internal sealed class ShopBadge(ProgressManager progressManager) : MainScreenBadge(MenuTabs.Bank)
{
    public override int Count => progressManager.PlayerLevel > 1
        ? (progressManager.IsBankAdsFreeCoinsAvailable ? 1 : 0) + (progressManager.IsBankAdsFreeGiftsAvailable ? 1 : 0)
        : 0;
}
