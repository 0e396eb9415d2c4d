using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Manager;

/// <summary>What the chat adds to the play loop: the message list, the saved position and the avatar rule.</summary>
public sealed partial class ChatManager
{
    private BaseChatActionController? _lastActionController;
    private BaseChatActionController? _lastAvatarSupportActionController;

    // A failed line is skipped. A failed chapter end is retried, because it pays the reward.
    private PlayLoop Loop =>
        field ??= new(chatActionControllerFactory.Create, frames) { Show = ShowAction, RetriesOnError = static action => action is ChapterEnd };

    /// <summary>The player is leaving: nothing more is played.</summary>
    private bool RequestClose => Loop.IsClosed;

    /// <summary>Does nothing while the loop runs: it finds newly queued actions by itself.</summary>
    private void StartConversation() => frames.Run(async () =>
    {
        if (!await frames.End() || Loop.IsRunning || RequestClose)
            return;

        if (Loop.Queue.FirstOrDefault() is not (null or ChapterStart or ChapterEnd))
            progressManager.SessionStart("Chat");
        await Loop.Play();
    });

    private void ShowAction(BaseChatActionController controller)
    {
        var previous = _lastActionController;
        _lastActionController = controller;
        PassAvatar(controller, previous);
        if (controller.ChatControllerType == ChatControllerType.Input)
            currencyHeaderManager.GiveWayToNews();
        chatView.AddNewController(controller);
        progressManager.ChatActionUnlockSave(controller.ChatAction);
    }

    /// <summary>Of consecutive items from the character, only the last one shows the avatar.</summary>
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

    /// <summary>Inserts scripted actions. An open question is asked again after them; a line is finished first.</summary>
    private void PlayNext(IReadOnlyList<ChatAction> actions)
    {
        Loop.Interrupt(actions);
        StartConversation();
    }
}
