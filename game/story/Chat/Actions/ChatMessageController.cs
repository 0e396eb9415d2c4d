/*
 * Turns one story line into a chat bubble and holds the story while it plays. Initialize must run
 * first, because it fetches the text and sets _isTyping, which the other methods read. UpdateView
 * draws the row from that state as often as it is called, while WaitForAction saves the position,
 * waits out the typing time and calls ShowText to swap the indicator for the text. A line with
 * NoDelayFinished set is drawn in full and returns from WaitForAction at once.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Plays a line. The character's lines show the typing indicator first; the player's appear at once.</summary>
public class ChatMessageController(
    ChatAction chatAction,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    AnalyticsManager analyticsManager,
    ChatView chatView,
    ChatParams chatParams,
    PopupManager popupManager,
    IFrames frames) : BaseChatActionController(chatAction)
{
    /// <summary>Lines of this length and more use the slow typing animation.</summary>
    private const int LongLine = 30;

    /// <summary>
    /// True from Initialize until ShowText, so a row that is drawn again during the typing time
    /// gets the indicator again and not the text.
    /// </summary>
    private bool _isTyping;

    protected Message Line { get; } = (Message)chatAction;

    /// <summary>
    /// ChatManager takes the avatar from the preceding item when this is true. A player's line
    /// returns false and so leaves the character's last avatar in place.
    /// </summary>
    public override bool HidePreviousAvatar => Line.Side == Message.CharacterSide;

    public override bool ChatAvatarControllerSupport => true;

    /// <summary>True if the line becomes the chat's preview and is reported to analytics.</summary>
    protected virtual bool SaveActions => true;

    /// <summary>Milliseconds of typing for each letter.</summary>
    protected virtual int TypingSpeed => gameDataManager.ChatTypingSpeed;

    public override void Initialize()
    {
        Line.MessageText = progressManager.GetBookText(Line.TranslationIndex);
        _isTyping = !Line.NoDelayFinished && Line.Side == Message.CharacterSide;
    }

    public override void UpdateView(ChatMessageViewsHolder item)
    {
        base.UpdateView(item);
        var avatar = progressManager.GetCurrentBookAvatarSprite();
        if (Line.Side != Message.CharacterSide)
        {
            var background = (MessageBackground)progressManager.GetMessageBackground(Line.UID, Line.MessageText);
            var (bubble, shines) = ChatVariantResources.PlayerBubble(background);
            item.ShowYourLine(Line.MessageText, bubble, shines);
        }
        else if (_isTyping)
        {
            item.ShowTyping(avatar, ShowAvatar, isLong: Line.MessageText.Length >= LongLine);
        }
        else
        {
            item.ShowTheirLine(Line.MessageText, avatar, ShowAvatar);
        }

        UpdateSupportItems();
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        // A replayed line was saved when it first played, so it is neither saved again nor
        // delayed.
        if (Line.NoDelayFinished)
            return [];

        if (SaveActions)
            SaveAsCurrentMessage();

        // The story pauses while a popup covers it.
        if (await popupManager.WaitForTurn(stop) && _isTyping)
            await frames.Delay(Math.Max(chatParams.MinimumChatMessageTypingDelay, Line.MessageText.Length * TypingSpeed) / 1000.0, GetCancellationToken(stop).Token);

        // Also reached when the wait for the popup returns false, so the indicator does not
        // outlive the wait. The typing time before it is in milliseconds: 40 letters at 15 each
        // give 600, or the configured minimum if that is larger.
        ShowText();
        await frames.Delay(chatParams.ChatMessageAfterActionDoneDelay / 1000.0, stop);
        return [];
    }

    /// <summary>Instead of typing: scales the character's bubble to its full size.</summary>
    public async Task<List<ChatAction>> WaitForAction2()
    {
        if (ChatMessageView is { } item)
            await item.ScaleLeftBubble(seconds: 0.2);
        return [];
    }

    private void SaveAsCurrentMessage()
    {
        progressManager.SetCurrentMessage(Line.TranslationIndex);
        // Only an Index that begins with 0 is reported: [0, 4] matches, [1, 4] and an empty one do
        // not. Without a current profile nothing is sent.
        if (Line.Index is [0, ..] && progressManager.CurrentProfile is { } profile)
            analyticsManager.ChatFirstChapterFb(profile, Line.UID);
    }

    private void ShowText()
    {
        if (!_isTyping)
            return;

        // Cleared before the view is checked: a line with no row at this moment then shows its
        // text when UpdateView next draws it.
        _isTyping = false;
        if (ChatMessageView is null)
            return;

        ChatMessageView.ShowTheirLine(Line.MessageText, progressManager.GetCurrentBookAvatarSprite(), ShowAvatar);
        // The text can need a different height than the indicator, so the item is marked before
        // the adapter refreshes its sizes.
        HasPendingVisualSizeChange = true;
        chatView.ChatAdapter.RefreshItemsSize(ChatMessageView);
    }
}
