using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Changes the place. The date goes on while the picture loads.</summary>
public sealed class DateBackgroundController(
    ChatAction chatAction,
    DateView dateView,
    ProgressManager progressManager,
    AssetBundleManager assetBundleManager,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly DateBackground _backgroundData = (DateBackground)chatAction;

    public override void UpdateInputView()
    {
        // Before the load: pictures can arrive out of order, and the resume record must hold the newest action.
        progressManager.SaveDateBackgroundAction(_backgroundData);
        frames.Run(PreloadView);
    }

    public override async Task PreloadView()
    {
        var load = assetBundleManager.GetSprite(_backgroundData.ImageId);
        if (await dateView.Background.IsNewest(load))
            dateView.SetBack(await load, _backgroundData);
    }
}
