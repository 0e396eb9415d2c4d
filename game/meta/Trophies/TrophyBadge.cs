namespace Kestrune.Controllers;

/// <summary>A trophy's reward can be collected.</summary>
internal sealed class TrophyBadge(TrophyManager trophyManager) : MainScreenBadge(MenuTabs.Profile)
{
    public override bool IsMarked => trophyManager.HaveUnlockedRewards;
}
