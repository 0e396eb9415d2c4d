using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>What the mini-games add to the run.</summary>
internal static class MinigamesBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<LootBoxRewardsPopupController>();
    }
}
