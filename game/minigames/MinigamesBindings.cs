using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>The project-scope bindings of the minigames.</summary>
internal static class MinigamesBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<LootBoxRewardsPopupController>();
    }
}
