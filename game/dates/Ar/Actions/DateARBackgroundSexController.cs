/*
 * Fills in the same picture steps as the ordinary background controller, but saves and shows
 * through calls of its own, which keeps the two kinds of background apart.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Dims the room: an evening background takes the place of the camera's picture.</summary>
public sealed class DateARBackgroundSexController(
    ChatAction chatAction,
    DateARView view,
    ProgressManager progressManager,
    AssetBundleManager assetBundleManager,
    IFrames frames) : DateARPictureController(chatAction, view, assetBundleManager, frames)
{
    private readonly DateARBackgroundSex _background = (DateARBackgroundSex)chatAction;

    protected override string ImageId => _background.ImageId;

    protected override void Remember() => progressManager.SaveDateARBackgroundSexAction(_background);

    /// <summary>
    /// The sprite may be null and goes on to the view as it is.
    /// </summary>
    protected override void Show(DateARView dateView, Sprite? sprite) => dateView.SetBackSex(sprite, _background);
}
