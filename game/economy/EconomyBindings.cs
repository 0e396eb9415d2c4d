using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>What balances and rewards add to the run.</summary>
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
