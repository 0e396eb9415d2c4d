/*
 * Offers one answer through the prompt and ends the action when that prompt has closed. Initialize
 * must come first, as it fills in the text and price that UpdateInputView shows. The tap handler
 * and WaitForAction meet only in the prompt: closing it in the handler is what lets the wait go on
 * to add the sympathy.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A single answer, which the player taps to go on. It is never charged: a price only sets the look of its button and bubble.</summary>
public sealed class ChatInputController(
    ChatAction chatAction,
    GameDataManager gameDataManager,
    ProgressManager progressManager,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly MessageVariant _inputMessage = (MessageVariant)chatAction;
    private readonly AnswerPrompt _prompt = new(chatView.InputView, frames, keepPlace: true);

    public override void Initialize()
    {
        _inputMessage.Message = progressManager.GetAnswerText(_inputMessage);
        _inputMessage.SetPrice(gameDataManager.GetCurrencyPrice(_inputMessage.PriceId), ExperienceSource.ChatPaidAnswer, gameDataManager);
    }

    public override void UpdateInputView() => _prompt.Open(_inputMessage, InputViewOnInputTapEvent);

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        // A wait that ends with false adds no sympathy.
        if (await _prompt.WaitUntilClosed(stop))
            progressManager.AddSympathy(_inputMessage.SympathyProgress, _inputMessage.SympathyTotal);
        return [];
    }

    public override void ReleaseController() => _prompt.Close();

    private void InputViewOnInputTapEvent(int position, MessageVariant variant)
    {
        // Saved before the prompt closes, so the answer is on record when the story moves on. UID
        // and text are joined without a separator.
        progressManager.SaveMessageType(variant.PriceId, variant.UID + variant.Message);
        _prompt.Close();
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_messages, TrophyValue = 1 });
    }
}
