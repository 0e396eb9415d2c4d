using Kestrune.Data.Settings;
using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A line: the character types first, the player's stands there at once.</summary>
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
    /// <summary>From so many letters on the character takes its time.</summary>
    private const int LongLine = 30;

    private bool _isTyping;

    protected Message Line { get; } = (Message)chatAction;

    protected ChatParams ChatParams => chatParams;

    public override bool HidePreviousAvatar => Line.Side == Message.CharacterSide;

    public override bool ChatAvatarControllerSupport => true;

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
            item.ShowYourLine(Line.MessageText, (MessageBackground)progressManager.GetMessageBackground(Line.UID, Line.MessageText));
        else if (_isTyping)
            item.ShowTyping(avatar, ShowAvatar, isLong: Line.MessageText.Length >= LongLine);
        else
            item.ShowTheirLine(Line.MessageText, avatar, ShowAvatar);
        UpdateSupportItems();
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if (Line.NoDelayFinished)
            return [];

        SaveActions();

        // The character does not type on behind a photo or a reward.
        if (await popupManager.WaitForTurn(stop) && _isTyping)
            await frames.Delay(Math.Max(chatParams.MinimumChatMessageTypingDelay, Line.MessageText.Length * TypingSpeed) / 1000.0, stop);

        ShowText();
        await frames.Delay(chatParams.ChatMessageAfterActionDoneDelay / 1000.0, stop);
        return [];
    }

    /// <summary>The line becomes the one that the list of chats shows.</summary>
    protected virtual void SaveActions()
    {
        progressManager.SetCurrentMessage(Line.TranslationIndex);
        if (Line.Index is [0, ..] && progressManager.CurrentProfile is { } profile)
            analyticsManager.ChatFirstChapterFb(profile, Line.UID);
    }

    private void ShowText()
    {
        if (!_isTyping)
            return;

        _isTyping = false;
        if (ChatMessageView is null)
            return;

        ChatMessageView.ShowTheirLine(Line.MessageText, progressManager.GetCurrentBookAvatarSprite(), ShowAvatar);
        chatView.ChatAdapter.RefreshItemsSize(this);
    }
}
