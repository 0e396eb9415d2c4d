using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>The project scope's bindings for the header and the reward popups.</summary>
internal static class EconomyBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<CurrencyHeaderManager>();
        bindings.Add<RewardPopupController>();
        bindings.Add<MultipleRewardsPopupController>();
        bindings.Add<LevelUpRewardsPopupController>();
        bindings.Add<SympathyRewardPopupController>();
        bindings.Add<NotEnoughTicketsPopupController>();
    }
}
