using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>
/// Plays one action of a story: shows it, waits until it is done and returns the actions that follow. The message list
/// binds an item to it whenever the action scrolls into view.
/// </summary>
public abstract class BaseChatActionController(ChatAction chatAction) : ILateDisposable
{
    private readonly List<BaseChatActionController> _additionalItemControllers = [];
    private CancellationTokenSource? _cancellationTokenSource;

    /// <summary>The bound list item, or null while the action is out of view.</summary>
    protected ChatMessageViewsHolder? ChatMessageView { get; private set; }

    public ChatAction ChatAction { get; } = chatAction;

    /// <summary>Set when the item's content has changed its height. The list clears it when it has measured the item.</summary>
    public bool HasPendingVisualSizeChange { get; set; } = true;

    /// <summary>The likes and smile choices that draw into this controller's item.</summary>
    public IReadOnlyList<BaseChatActionController> AdditionalItemControllers => _additionalItemControllers;

    /// <summary>Whether the character's avatar is shown beside the item.</summary>
    public bool ShowAvatar
    {
        get;
        set
        {
            field = value;
            ChatMessageView?.ShowAvatar(value);
        }
    } = true;

    /// <summary>True if this item takes the avatar from the previous one.</summary>
    public virtual bool HidePreviousAvatar => false;

    public virtual ChatControllerType ChatControllerType => ChatControllerType.Chat;

    /// <summary>True if the item takes part in passing the avatar on.</summary>
    public virtual bool ChatAvatarControllerSupport => false;

    /// <summary>Called once, before anything else.</summary>
    public virtual void Initialize()
    {
    }

    /// <summary>Draws the action into an item that has been reset.</summary>
    public virtual void UpdateView(ChatMessageViewsHolder item)
    {
        ChatMessageView = item;
    }

    /// <summary>Unbinds the item, and cancels the wait of <see cref="GetCancellationToken"/>.</summary>
    public virtual void Deactivate()
    {
        foreach (var controller in _additionalItemControllers)
            controller.Deactivate();
        ChatMessageView = null;
        _cancellationTokenSource?.Cancel();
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

    /// <summary>Attaches a like or a smile choice. It draws now if an item is bound, and again with each binding.</summary>
    public void AddSupportItemController(BaseChatActionController controller)
    {
        _additionalItemControllers.Add(controller);
        HasPendingVisualSizeChange = true;
        if (ChatMessageView is not null)
            controller.UpdateView(ChatMessageView);
    }

    /// <summary>A new source for a wait that ends when the item is unbound, or with <paramref name="stop"/>.</summary>
    protected CancellationTokenSource GetCancellationToken(CancellationToken stop) => _cancellationTokenSource = CancellationTokenSource.CreateLinkedTokenSource(stop);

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

    /// <summary>Restores the scene of a resumed date.</summary>
    public virtual Task PreloadView() => Task.CompletedTask;
}
