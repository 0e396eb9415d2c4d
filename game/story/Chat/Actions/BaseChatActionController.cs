using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>
/// Plays one action of a story: shows it, waits until it is done, and says what comes next. It lives as long as the action
/// is on the screen. An item of the list is lent to it while the player can see it, any number of times.
/// </summary>
public abstract class BaseChatActionController(ChatAction chatAction) : ILateDisposable
{
    private readonly List<BaseChatActionController> _additionalItemControllers = [];

    /// <summary>The item that shows the action now, if any does.</summary>
    protected ChatMessageViewsHolder? ChatMessageView { get; private set; }

    public ChatAction ChatAction { get; } = chatAction;

    /// <summary>What was put on this action later: a like, a smile.</summary>
    public IReadOnlyList<BaseChatActionController> AdditionalItemControllers => _additionalItemControllers;

    /// <summary>Whether the character's picture stands beside the item.</summary>
    public bool ShowAvatar
    {
        get;
        set
        {
            field = value;
            ChatMessageView?.ShowAvatar(value);
        }
    } = true;

    /// <summary>The picture moves down from the item before to this one.</summary>
    public virtual bool HidePreviousAvatar => false;

    public virtual ChatControllerType ChatControllerType => ChatControllerType.Chat;

    /// <summary>Takes part in who shows the character's picture.</summary>
    public virtual bool ChatAvatarControllerSupport => false;

    /// <summary>Called once, before anything else.</summary>
    public virtual void Initialize()
    {
    }

    /// <summary>Draws the action into an item that is empty.</summary>
    public virtual void UpdateView(ChatMessageViewsHolder item)
    {
        ChatMessageView = item;
    }

    /// <summary>The item is needed for another action.</summary>
    public virtual void Deactivate()
    {
        foreach (var controller in _additionalItemControllers)
            controller.Deactivate();
        ChatMessageView = null;
    }

    /// <summary>Ends when the action is done and returns the actions to play next, in order.</summary>
    /// <param name="stop">Cancelled when the player leaves or the action is interrupted. The result is then ignored.</param>
    public virtual Task<List<ChatAction>> WaitForAction(CancellationToken stop) => Task.FromResult<List<ChatAction>>([]);

    /// <summary>The form that the play loop calls. Override it for an action that a tap ends early, such as a line or a pause on a date.</summary>
    /// <param name="advance">Cancelled by the player's tap to go on, and together with <paramref name="stop"/>.</param>
    public virtual Task<List<ChatAction>> WaitForAction(CancellationToken advance, CancellationToken stop) => WaitForAction(stop);

    public virtual void LateDispose()
    {
    }

    /// <summary>The player leaves while the action runs.</summary>
    public virtual void OnBackTap()
    {
    }

    /// <summary>Called once when the play loop is done with the action: finished, cancelled or failed. The place to unsubscribe from input.</summary>
    public virtual void ReleaseController()
    {
    }

    public void PunchAvatar() => ChatMessageView?.PunchAvatar();

    /// <summary>Puts something on this action. It draws now if the item can be seen, and again whenever it is drawn.</summary>
    public void AddSupportItemController(BaseChatActionController controller)
    {
        _additionalItemControllers.Add(controller);
        if (ChatMessageView is not null)
            controller.UpdateView(ChatMessageView);
    }

    internal void UpdateSupportItems()
    {
        if (ChatMessageView is null)
            return;

        foreach (var controller in _additionalItemControllers)
            controller.UpdateView(ChatMessageView);
    }
}

/// <summary>An action without an item of its own.</summary>
public abstract class BaseChatInputActionController(ChatAction chatAction) : BaseChatActionController(chatAction)
{
    public override ChatControllerType ChatControllerType => ChatControllerType.Input;

    /// <summary>Draws into the answer panel, or over the whole screen.</summary>
    public virtual void UpdateInputView()
    {
    }

    /// <summary>Prepares a date that goes on where it stopped.</summary>
    public virtual Task PreloadView() => Task.CompletedTask;
}
