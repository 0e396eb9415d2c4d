/*
 * Registers the gallery popup's controller and, lazily, the pool that supplies its gift counters.
 */
using Kestrune.Controllers.Popups;
using Kestrune.Views;

namespace Kestrune;

internal sealed class GiftsFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.AddLazy<GiftsCountObject.Pool>();
        bindings.Add<GiftsGalleryPopupController>();
    }
}
