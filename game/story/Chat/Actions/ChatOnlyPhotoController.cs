/*
 * Draws the photo row at once and lets LoadPicture fill in the sprite in the background.
 * WaitForAction only pauses the story for a second and does not depend on the picture having
 * arrived.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A picture that belongs to the conversation only: free, and in no gallery.</summary>
public sealed class ChatOnlyPhotoController(
    ChatAction chatAction,
    ProgressManager progressManager,
    AssetBundleManager assetBundleManager,
    IFrames frames) : BaseChatActionController(chatAction)
{
    private const double PauseSeconds = 1;

    private readonly ChatPhoto _photoData = (ChatPhoto)chatAction;

    public override bool HidePreviousAvatar => true;

    public override bool ChatAvatarControllerSupport => true;

    public override void Initialize() => _photoData.IsFree = true;

    public override void UpdateView(ChatMessageViewsHolder item)
    {
        base.UpdateView(item);
        item.ShowPhoto(progressManager.GetCurrentBookAvatarSprite(), ShowAvatar);
        item.Photo.ShowOpen(null);
        frames.Run(LoadPicture);
        UpdateSupportItems();
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if (!_photoData.NoDelayFinished)
            await frames.Delay(PauseSeconds, stop);
        return [];
    }

    private async Task LoadPicture()
    {
        var item = ChatMessageView;
        var picture = await assetBundleManager.GetSprite(_photoData.PhotoId, ignoreCase: true);
        // The row may have been given up or exchanged during the load. Without this check the
        // picture could land in a row that no longer belongs to this photo.
        if (item is null || item != ChatMessageView)
            return;

        item.Photo.Picture = picture;
        // A missing picture is tried again once WaitForNetwork returns true. The wait is tied to
        // the row's lifetime, and the new attempt reads the current row afresh.
        if (picture is null && await assetBundleManager.WaitForNetwork(item.Lifetime.Token))
            await LoadPicture();
    }
}
