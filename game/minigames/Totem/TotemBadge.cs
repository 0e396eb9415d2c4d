namespace Kestrune.Controllers;

/// <summary>The totem has a prize ready, or its first one has not been collected.</summary>
internal sealed class TotemBadge(ProgressManager progressManager) : MainScreenBadge(MenuTabs.Profile)
{
    public override bool IsMarked => progressManager.IsShowTotem && (progressManager.IsGetPrizeTotem || !progressManager.IsShowTotemTutorial);
}
