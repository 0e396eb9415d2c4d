using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>Binds the photo viewer and the gift box's info popup.</summary>
internal static class MetaBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<FullScreenImagePopupController>();
        bindings.Add<PhotoGiftsBoxInfoPopupController>();
    }
}
