using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>What trophies, gallery, gifts and the league add to the run and to the menu.</summary>
internal static class MetaBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<TrophyManager>();
        bindings.Add<FullScreenImagePopupController>();
        bindings.Add<PhotoGiftsBoxInfoPopupController>();
    }

    public static void MainScene(Bindings bindings)
    {
    }
}
