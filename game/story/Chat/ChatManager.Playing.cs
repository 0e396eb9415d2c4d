using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Manager;

/// <summary>The loop that plays the queue. There is never more than one.</summary>
public sealed partial class ChatManager
{
    private const double RetrySeconds = 1;

    private Task _conversation = Task.CompletedTask;
    private bool _stopping;

    /// <summary>Stops the wait of the action that is running.</summary>
    private CancellationTokenSource? _running;

    private BaseChatActionController? _lastActionController;
    private BaseChatActionController? _lastAvatarSupportActionController;

    /// <summary>The player is leaving: nothing more is played.</summary>
    private bool RequestClose { get; set; }

    /// <summary>Harmless while it runs: it finds what was put into the queue by itself.</summary>
    private void StartConversation()
    {
        if (_conversation.IsCompleted && !RequestClose)
            frames.Run(() => _conversation = Converse());
    }

    private async Task Converse()
    {
        if (!await frames.End())
            return;

        if (_chatActions.First?.Value is not (null or ChapterStart or ChapterEnd))
            progressManager.SessionStart("Chat");

        while (!_stopping && !RequestClose && _chatActions.First is { } next)
        {
            _chatActions.RemoveFirst();
            await ProcessChatAction(next.Value);
        }

        _lastActionController?.ReleaseController();
        _lastActionController = null;
    }

    /// <summary>Ends when the loop has: only then the queue can be filled anew.</summary>
    private async Task StopConversation()
    {
        _stopping = true;
        _running?.Cancel();
        await _conversation;
        _chatActions.Clear();
        _stopping = false;
    }

    private async Task ProcessChatAction(ChatAction action)
    {
        try
        {
            if (chatActionControllerFactory.Create(action) is { } controller)
                await Play(controller);
        }
        catch (Exception error)
        {
            Log.Error($"{action.GetType().Name} {action.UID} failed", error);

            // One line may be missed, but not the reward of a chapter.
            if (action is not ChapterEnd)
                return;

            _chatActions.AddFirst(action);
            await frames.Delay(RetrySeconds);
        }
    }

    private async Task Play(BaseChatActionController controller)
    {
        _running = new CancellationTokenSource();
        var previous = _lastActionController;
        _lastActionController = controller;
        PassAvatar(controller, previous);
        chatView.AddNewController(controller);
        progressManager.ChatActionUnlockSave(controller.ChatAction);

        var next = await controller.WaitForAction(_running.Token);
        for (var i = next.Count - 1; i >= 0; i--)
            _chatActions.AddFirst(next[i]);

        // Answers, rewards and chapters are never lost, not even with the power.
        if (controller.ChatControllerType == ChatControllerType.Input && !RequestClose)
            Save();
    }

    /// <summary>Of several things that the character sends, the last one shows who it was.</summary>
    private void PassAvatar(BaseChatActionController controller, BaseChatActionController? previous)
    {
        if (!controller.ChatAvatarControllerSupport)
            return;

        _lastAvatarSupportActionController?.ShowAvatar = !controller.HidePreviousAvatar;
        _lastAvatarSupportActionController = controller;
        if (controller.HidePreviousAvatar && previous?.HidePreviousAvatar == true)
            frames.Run(async () =>
            {
                if (await frames.End())
                    controller.PunchAvatar();
            });
    }

    /// <summary>Both records at once: what was paid and what was got for it belong together.</summary>
    private void Save()
    {
        progressManager.SaveProfileProgress();
        progressManager.SaveAndClose();
    }

    /// <summary>Before anything else, in this order. What is being asked now is asked again afterwards; a line is finished first.</summary>
    private void PlayNext(IReadOnlyList<ChatAction> actions)
    {
        var asked = _lastActionController is { ChatControllerType: ChatControllerType.Input } running ? running : null;
        if (asked is not null)
            _chatActions.AddFirst(asked.ChatAction);
        foreach (var action in actions.Reverse())
            _chatActions.AddFirst(action.Clone());

        if (asked is not null)
        {
            asked.ReleaseController();
            _running?.Cancel();
        }

        StartConversation();
    }
}
