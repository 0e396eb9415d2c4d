using Kestrune.Data.Settings;
using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A line that belongs to no book: its words are the interface's.</summary>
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
    protected override int TypingSpeed => 15;

    public override void Initialize()
    {
        base.Initialize();
        Line.MessageText = Localization.Get(((CustomLocalizedMessage)Line).LocalizationString);
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        await base.WaitForAction(stop);
        if (((CustomLocalizedMessage)Line).VipButtonStateReset)
            signalBus.Fire<ResetChatVipButtonStateSignal>();
        return [];
    }

    protected override void SaveActions()
    {
    }
}
