using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Changes the drawn background. The date goes on while the picture loads.</summary>
public sealed class DateARBackgroundController(
    ChatAction chatAction,
    DateARView view,
    ProgressManager progressManager,
    AssetBundleManager assetBundleManager,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly DateARBackground _background = (DateARBackground)chatAction;

    public override void UpdateInputView() => frames.Run(PreloadView);

    public override async Task PreloadView()
    {
        // Before the load, since pictures can arrive out of order; and on a resume too, for the next paid answer's save.
        progressManager.SaveDateARBackgroundAction(_background);
        var load = assetBundleManager.GetSprite(_background.ImageId);
        if (await view.Background.IsNewest(load))
            view.SetBack(await load, _background);
    }
}
