/*
 * Offers one entry, which fires the signal that asks for the camera permission popup.
 */
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class PermissionSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(RequestCameraPermissionViewPopup)] = () => Fire(new ShowRequestCameraPermissionPopupSignal()),
    };
}
