using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>An answer that stands alone: the player taps it and the story goes on. It is always free.</summary>
public sealed class ChatInputController(
    ChatAction chatAction,
    ProgressManager progressManager,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly MessageVariant _inputMessage = (MessageVariant)chatAction;
    private readonly AnswerPrompt _prompt = new(chatView.InputView, frames, keepPlace: true);

    public override void Initialize() => _inputMessage.Message = progressManager.GetAnswerText(_inputMessage);

    public override void UpdateInputView() => _prompt.Open(_inputMessage, InputViewOnInputTapEvent);

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if (await _prompt.WaitUntilClosed(stop))
            progressManager.AddSympathy(_inputMessage.SympathyProgress, _inputMessage.SympathyTotal);
        return [];
    }

    public override void ReleaseController() => _prompt.Close();

    private void InputViewOnInputTapEvent(int position, MessageVariant variant)
    {
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_messages, TrophyValue = 1 });
        _prompt.Close();
    }
}
