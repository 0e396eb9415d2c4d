/*
 * Fills in the steps of DateARPictureController for the drawn background: which picture, how it is
 * saved and how it is shown.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Changes the drawn background.</summary>
public sealed class DateARBackgroundController(
    ChatAction chatAction,
    DateARView view,
    ProgressManager progressManager,
    AssetBundleManager assetBundleManager,
    IFrames frames) : DateARPictureController(chatAction, view, assetBundleManager, frames)
{
    /// <summary>
    /// The cast throws for any other action type, so the factory table must pair this controller
    /// with DateARBackground.
    /// </summary>
    private readonly DateARBackground _background = (DateARBackground)chatAction;

    protected override string ImageId => _background.ImageId;

    protected override void Remember() => progressManager.SaveDateARBackgroundAction(_background);

    protected override void Show(DateARView dateView, Sprite? sprite) => dateView.SetBack(sprite, _background);
}
