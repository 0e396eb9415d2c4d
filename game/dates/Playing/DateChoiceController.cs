using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>
/// A choice on a date of either kind. A paid answer is charged and becomes the resume point in one frame, so that it is never paid twice.
/// </summary>
public abstract class DateChoiceController(
    ChatAction chatAction,
    DateWindow dateView,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    AnswerPayment payment,
    SignalBus signalBus,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly AnswerPrompt _prompt = new(dateView.InputView, frames, keepPlace: false);
    private List<ChatAction> _chatActions = [];

    protected DateMessageVariantsLists Choice { get; } = (DateMessageVariantsLists)chatAction;

    protected ProgressManager ProgressManager => progressManager;

    /// <summary>Decides the price of an intimate answer, the shop's placement and the reports.</summary>
    protected abstract AnalyticsChapterType Place { get; }

    public override void Initialize()
    {
        Choice.SetCurrencyPrice(progressManager, gameDataManager, isRoomDate: Place == AnalyticsChapterType.date_ar);
        Choice.SetTranslations(progressManager);
    }

    public override void UpdateInputView()
    {
        dateView.HideTextElements();
        _prompt.Open(Choice, InputViewOnInputTapEvent);
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop) => await _prompt.WaitUntilClosed(stop) ? _chatActions : [];

    public override void ReleaseController() => _prompt.Close();

    /// <summary>Records an intimate answer, which changes the price of the next one.</summary>
    protected abstract void BuyIntimateScene();

    protected abstract void SaveResumePoint(int position, DateMessageVariant answer);

    /// <summary>Called when an answer was accepted and the buttons are gone.</summary>
    protected virtual void OnAnswered(bool isPaid)
    {
    }

    /// <summary>Takes an answer. False when the player cannot pay for it: the shop opens and the choice stays.</summary>
    protected bool OnInputTap(DateMessageVariant answer, int position)
    {
        if (!payment.CheckBalance(answer, Place))
            return false;

        var isPaid = answer.CurrencyPrice.Price > 0;
        if (isPaid)
        {
            if (answer.SexEffect)
                BuyIntimateScene();
            payment.Pay(answer, Place);
        }

        progressManager.CountDateAnswer();
        OnInputTapNext(Choice.GetAllActions(position));
        OnAnswered(isPaid);
        if (isPaid)
        {
            SaveResumePoint(position, answer);
            signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_purchase_messages, TrophyValue = 1 });
        }

        return true;
    }

    private void InputViewOnInputTapEvent(int position, MessageVariant variant)
    {
        var answer = Choice.MessageVariantsList[position];
        if (OnInputTap(answer, position))
            progressManager.SaveMessageType(answer.PriceId, answer.UID + answer.Message);
    }

    /// <summary>Hides the answers and ends the wait. The branch plays next.</summary>
    private void OnInputTapNext(List<ChatAction> branch)
    {
        _chatActions = branch;
        _prompt.Close();
    }
}
