/*
 * Opens three profile popups by different routes: a signal, the log viewer's own method, and the
 * popup manager.
 */
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class ProfileSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(TextPageViewPopup)] = static () => Fire(new ShowTextPageSignal("privacy")),
        [nameof(LogViewPopup)] = static () => Get<LogViewer>().Open(),
        [nameof(ImageCropperViewPopup)] = static async () =>
        {
            // A missing sprite opens nothing, and a window that fails to open is skipped by the
            // null check.
            if (await Get<AssetBundleManager>().GetSprite("amelie_dress") is { } photo)
                Get<PopupManager>().OpenWindow<ImageCropperViewPopup>()?.Show(photo.Picture);
        },
    };
}
