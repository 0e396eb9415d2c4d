/*
 * Plays a single answer on a date: Initialize writes its text and price into the action's own
 * data, UpdateInputView clears the lines on screen and opens the prompt, and a tap saves the
 * answer and closes it. WaitForAction goes on once the prompt is closed and returns an empty list,
 * so no branch follows. ReleaseController closes the prompt too, even when no tap came.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>An answer that stands alone on a date. It is never charged, whatever its price.</summary>
public class DateInputController(
    ChatAction chatAction,
    DateWindow dateView,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly DateMessageVariant _inputMessage = (DateMessageVariant)chatAction;
    private readonly AnswerPrompt _prompt = new(dateView.InputView, frames, keepPlace: false);

    public override void Initialize()
    {
        _inputMessage.Message = progressManager.FillNames(progressManager.GetAnswerText(_inputMessage), _inputMessage.PersonsId);
        _inputMessage.SetPrice(
            gameDataManager.GetCurrencyPrice(_inputMessage.PriceId),
            _inputMessage.SexEffect ? ExperienceSource.Sex : ExperienceSource.DatePaidAnswer,
            gameDataManager);
    }

    public override void UpdateInputView()
    {
        dateView.HideTextElements();
        _prompt.Open(_inputMessage, InputViewOnInputTapEvent);
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        await _prompt.WaitUntilClosed(stop);
        return [];
    }

    public override void ReleaseController() => _prompt.Close();

    private void InputViewOnInputTapEvent(int position, MessageVariant answer)
    {
        // UID and text are joined without a separator: "a1" and "Yes" are saved as "a1Yes".
        progressManager.SaveMessageType(answer.PriceId, answer.UID + answer.Message);
        _prompt.Close();
    }
}
