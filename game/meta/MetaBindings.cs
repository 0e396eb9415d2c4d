using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>What the photo viewer and the gifts add to the run.</summary>
internal static class MetaBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<FullScreenImagePopupController>();
        bindings.Add<PhotoGiftsBoxInfoPopupController>();
    }
}
