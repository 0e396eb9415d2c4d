using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Dims the room: an evening background takes the place of the camera's picture.</summary>
public sealed class DateARBackgroundSexController(
    ChatAction chatAction,
    DateARView view,
    ProgressManager progressManager,
    AssetBundleManager assetBundleManager,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly DateARBackgroundSex _background = (DateARBackgroundSex)chatAction;

    public override void UpdateInputView() => frames.Run(PreloadView);

    public override async Task PreloadView()
    {
        // Before the load, since pictures can arrive out of order; and on a resume too, for the next paid answer's save.
        progressManager.SaveDateARBackgroundSexAction(_background);
        var load = assetBundleManager.GetSprite(_background.ImageId);
        if (await view.Background.IsNewest(load))
            view.SetBackSex(await load, _background);
    }
}
