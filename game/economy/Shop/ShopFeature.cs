/*
 * Registers the shop's rules and popup controllers for the project, and the badge that counts open
 * free claims for the main scene.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;

namespace Kestrune;

internal sealed class ShopFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<ShopAds>();
        bindings.Add<ShopBoxes>();
        bindings.Add<ShopPopupController>();
        bindings.Add<NoAdsPopupController>();
    }

    public override void MainScene(Bindings bindings) => bindings.AddBadge<ShopBadge>();
}
