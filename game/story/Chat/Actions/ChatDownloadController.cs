using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>The pictures of what comes next are not here yet: the player downloads them, and the story waits.</summary>
public sealed class ChatDownloadController(
    ChatAction chatAction,
    AssetBundleManager assetBundleManager,
    CheckNetworkReachability checkNetworkReachability,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BaseChatActionController(chatAction)
{
    private readonly ChatDownloadActionData _actionData = (ChatDownloadActionData)chatAction;
    private bool _downloadFinished;
    private float? _progress;

    public override void UpdateView(ChatMessageViewsHolder item)
    {
        base.UpdateView(item);
        chatView.LockChatScroll();
        if (_progress is null && assetBundleManager.PreloadBundlesInProgress(_actionData.BookId))
            DownloadAssetBundles();
        else
            Draw();
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        await frames.Until(() => _downloadFinished, stop);
        return [];
    }

    public override void LateDispose()
    {
        assetBundleManager.Unsubscribe(_actionData.BookId, UpdateDownloadState);
        chatView.UnlockChatScroll();
    }

    private void DownloadAssetBundles()
    {
        _progress = 0;
        Draw();
        frames.Run(() => assetBundleManager.PreloadBundles(_actionData.BookId, _actionData.BundlesId, UpdateDownloadState));
    }

    private void UpdateDownloadState(float percent, bool finished, bool error)
    {
        if (finished)
        {
            _downloadFinished = true;
            chatView.UnlockChatScroll();
            chatView.ChatAdapter.RemoveViewHolder(this);
            chatView.ChatAdapter.RefreshPictures();
            return;
        }

        if (error)
        {
            // Ready for the next try at once, whatever becomes of the message.
            RestartDownload();
            signalBus.Fire(new ShowMessagePopupSignal
            {
                InfoMessageType = checkNetworkReachability.IsNetworkAvailable ? InfoMessageType.BadConnection : InfoMessageType.NoInternet,
            });
            return;
        }

        _progress = percent;
        Draw();
    }

    private void RestartDownload()
    {
        _progress = null;
        Draw();
    }

    // Less than a megabyte is not nothing.
    private void Draw() => ChatMessageView?.Download.Show(_actionData.Size == "0" ? "1" : _actionData.Size, _progress, DownloadAssetBundles);
}
