/*
 * Registers the love game scene's view and controllers as eager singletons, with the view first in
 * the order of binding.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Views;

namespace Kestrune;

internal static class LoveGameSceneInstaller
{
    public static void InstallBindings(Bindings bindings)
    {
        bindings.Add<LoveGameView>();
        bindings.Add<LoveGameRewardsPopupController>();
        bindings.Add<LoveGameOfferPopupController>();
        bindings.Add<LoveGameSceneController>();
    }
}
