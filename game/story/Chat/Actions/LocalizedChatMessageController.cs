/*
 * Reuses the typing and display steps of ChatMessageController, but replaces the text, types at a
 * fixed speed and leaves the saved position alone.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Plays a scripted line, whose text is an interface term instead of a book text.</summary>
public sealed class LocalizedChatMessageController(
    ChatAction chatAction,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    AnalyticsManager analyticsManager,
    ChatView chatView,
    ChatParams chatParams,
    PopupManager popupManager,
    SignalBus signalBus,
    IFrames frames) : ChatMessageController(chatAction, progressManager, gameDataManager, analyticsManager, chatView, chatParams, popupManager, frames)
{
    protected override bool SaveActions => false;

    /// <summary>
    /// A term of 40 letters types for 600 milliseconds, unless the configured minimum is longer.
    /// </summary>
    protected override int TypingSpeed => 15;

    public override void Initialize()
    {
        base.Initialize();
        // Must follow the base call, which sets the typing state but also writes a book text into
        // MessageText.
        Line.MessageText = Localization.Get(((CustomLocalizedMessage)Line).LocalizationString);
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        await base.WaitForAction(stop);
        // Comes after the line has been shown. It also fires for a line without delay, since the
        // base call then merely returns early.
        if (((CustomLocalizedMessage)Line).VipButtonStateReset)
            signalBus.Fire<ResetChatVipButtonStateSignal>();
        return [];
    }
}
