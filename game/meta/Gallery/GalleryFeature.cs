/*
 * Registers the gallery's classes in two steps: Project adds the photo rules and the popup
 * controllers, MainScene adds the menu tab page with its controller. GalleryPopupController takes
 * GalleryPhotos in its constructor, so both are bound in Project.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Views.Tabs;

namespace Kestrune;

internal sealed class GalleryFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<GalleryPhotos>();
        bindings.Add<GalleryPopupController>();
        bindings.Add<SympathyRequiredPopupController>();
        bindings.Add<SympathyLevelRequiredGiftPopupController>();
    }

    public override void MainScene(Bindings bindings)
    {
        bindings.AddPage<GalleryTabView>(MenuTabs.Gallery, Icons.Gallery);
        bindings.Add<GalleryTabController>();
    }
}
