/*
 * Builds the download popup with sample text and a progress of 42.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>The download popup at half progress.</summary>
public sealed class DownloadPage : GalleryPage
{
    /// <summary>
    /// Takes the popup's own type name, so that PageFinder keeps this page and skips the bare
    /// popup.
    /// </summary>
    public override string Name => nameof(AssetsDownloadViewPopup);

    public override Node Build()
    {
        var popup = new AssetsDownloadViewPopup();
        popup.SetPopupText(Localization.Get("loc_download_assets_loading_progress"));
        popup.UpdateProgress(42, "42%");
        return popup;
    }
}
