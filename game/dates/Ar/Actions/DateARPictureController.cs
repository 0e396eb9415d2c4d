using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Loads and shows a background of either kind in a room date. The date goes on while the picture loads.</summary>
public abstract class DateARPictureController(ChatAction chatAction, DateARView view, AssetBundleManager assetBundleManager, IFrames frames)
    : BaseChatInputActionController(chatAction)
{
    protected abstract string ImageId { get; }

    public override void UpdateInputView() => frames.Run(PreloadView);

    public override async Task PreloadView()
    {
        // Before the load, because pictures can arrive out of order. A resumed background counts too: the next paid answer saves it again.
        Remember();
        var load = assetBundleManager.GetSprite(ImageId);
        if (await view.Background.IsNewest(load))
            Show(view, await load);
    }

    /// <summary>Keeps the action for the resume record.</summary>
    protected abstract void Remember();

    protected abstract void Show(DateARView dateView, Sprite? sprite);
}
