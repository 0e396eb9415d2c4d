using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>
/// Offers the room date in the chat. The date replaces the chat's scene. If the player leaves it early, the chat offers the rest; the story goes on once the
/// date is over.
/// </summary>
public sealed class ChatDateARInputController(
    ChatAction chatAction,
    ChatView chatView,
    GameSceneManager sceneManager,
    ProgressManager progressManager,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private bool _waitLock = true;

    // The chat resumes at this very action, so the end of the date is stored like an answer.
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

        // The wait for the next date counts from the first start, not from the return into an interrupted one.
        if (progressManager.GetCurrentBookProgress()?.IsArDateInterrupted == false)
        {
            progressManager.SetArDatePaid(true);
            progressManager.SetArDateTimer();
        }

        _waitLock = false;
    });
}
