using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Offers the room date in the chat. The date replaces the chat's scene, and the story goes on when the chat is opened again.</summary>
public sealed class ChatDateARInputController(
    ChatAction chatAction,
    ChatView chatView,
    GameSceneManager sceneManager,
    ProgressManager progressManager,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private bool _waitLock = true;

    // The chat resumes at this very action, so the start of the date is stored like an answer.
    public override void Initialize() => _waitLock = progressManager.FindSelectedVariant(ChatAction.UID) is null;

    public override void UpdateInputView()
    {
        if (!_waitLock)
            return;

        chatView.DateButtonTapEvent += ChatViewOnDateARButtonTapEvent;
        chatView.InputView.HideAll(keepPlace: false);
        chatView.ShowDateButton(true);
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        await frames.Until(() => !_waitLock, stop);
        return [];
    }

    public override void ReleaseController()
    {
        _waitLock = false;
        chatView.DateButtonTapEvent -= ChatViewOnDateARButtonTapEvent;
        chatView.ShowDateButton(false);
    }

    private void ChatViewOnDateARButtonTapEvent() => frames.Run(async () =>
    {
        chatView.ShowDateButton(false);
        try
        {
            await sceneManager.StartArScene();
        }
        catch
        {
            chatView.ShowDateButton(true);
            throw;
        }

        progressManager.SaveSelectedVariant(ChatAction.Index, 0, ChatAction.UID);

        // The story does not invite twice. An interrupted visit can be entered again like a bought one.
        progressManager.SetArDatePaid(true);
        progressManager.SetArDateTimer();
        _waitLock = false;
    });
}
