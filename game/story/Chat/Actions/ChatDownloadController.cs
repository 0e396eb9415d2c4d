/*
 * Shows a download as a chat item and holds the story until it is done. A tap on the item, or a
 * preload of the book already in progress, starts DownloadAssetBundles, whose callback
 * UpdateDownloadState then drives the display. WaitForAction only polls the flag which that
 * callback sets on success. A failure returns the item to its idle state, from which the player
 * can start again.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Blocks the story until the player has downloaded the missing pictures of the next part.</summary>
public sealed class ChatDownloadController(
    ChatAction chatAction,
    AssetBundleManager assetBundleManager,
    CheckNetworkReachability checkNetworkReachability,
    SignalBus signalBus,
    PopupManager popupManager,
    ChatView chatView,
    IFrames frames) : BaseChatActionController(chatAction)
{
    private readonly ChatDownloadActionData _actionData = (ChatDownloadActionData)chatAction;
    private readonly Lifetime _lifetime = new();
    private bool _downloadFinished;
    /// <summary>
    /// Null while idle or after a failure, a number while a download runs. UpdateView and
    /// ShowFailure both test for null, so 0 already means started.
    /// </summary>
    private float? _progress;

    public override void UpdateView(ChatMessageViewsHolder item)
    {
        base.UpdateView(item);
        chatView.LockChatScroll();
        // The item can be drawn again during a download; the null test keeps that from requesting
        // the bundles twice.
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
        _lifetime.Dispose();
        assetBundleManager.Unsubscribe(_actionData.BookId, UpdateDownloadState);
        chatView.UnlockChatScroll();
    }

    private void DownloadAssetBundles()
    {
        // Set before the request, so that a view update arriving early finds the download started
        // and only redraws.
        _progress = 0;
        Draw();
        frames.Run(() => assetBundleManager.PreloadBundles(_actionData.BookId, _actionData.BundlesId, UpdateDownloadState));
    }

    private void UpdateDownloadState(float percent, bool finished, bool error)
    {
        if (finished)
        {
            // Lets WaitForAction return on its next poll; the item is then taken out of the list
            // here, not by the waiting code.
            _downloadFinished = true;
            chatView.UnlockChatScroll();
            chatView.ChatAdapter.RemoveViewHolder(this);
            chatView.ChatAdapter.RefreshPictures();
            return;
        }

        if (error)
        {
            // Not left to the message's callback, which the back key does not call.
            RestartDownload();
            frames.Run(ShowFailure);
            return;
        }

        _progress = percent;
        Draw();
    }

    private async Task ShowFailure()
    {
        // Read before waiting for a turn, so the message tells the network state at the failure,
        // not at the time the popup opens.
        var message = checkNetworkReachability.IsNetworkAvailable ? InfoMessageType.BadConnection : InfoMessageType.NoInternet;

        // A new try may have begun during the wait.
        if (await popupManager.WaitForTurn(_lifetime.Token) && _progress is null)
            signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = message });
    }

    private void RestartDownload()
    {
        _progress = null;
        Draw();
    }

    // Less than a megabyte is shown as 1 MB, not as 0.
    private void Draw() => ChatMessageView?.Download.Show(_actionData.Size == "0" ? "1" : _actionData.Size, _progress, DownloadAssetBundles);
}
