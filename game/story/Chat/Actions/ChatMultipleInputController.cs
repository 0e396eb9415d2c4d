/*
 * Asks the player to pick an answer and hands that answer's actions to the play loop.
 * UpdateInputView opens the prompt, a tap passes the balance check and is recorded in OnInputTap,
 * and closing the prompt lets WaitForAction continue. The two sides meet in
 * _selectedMessageVariant, which must be set before the prompt closes. Initialize can fill it from
 * the save, and then the question is not asked again.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A choice among free and paid answers. The chosen answer's branch plays next.</summary>
public sealed class ChatMultipleInputController(
    ChatAction chatAction,
    GameDataManager gameDataManager,
    ProgressManager progressManager,
    AnswerPayment payment,
    AnalyticsManager analyticsManager,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly MessageVariantsLists _messageVariants = (MessageVariantsLists)chatAction;
    private readonly AnswerPrompt _prompt = new(chatView.InputView, frames, keepPlace: true);
    /// <summary>
    /// Null means unanswered. A saved position outside the list also gives null, so the question is
    /// then asked as usual.
    /// </summary>
    private MessageVariant? _selectedMessageVariant;

    public override void Initialize()
    {
        _messageVariants.SetCurrencyPrice(gameDataManager);
        _messageVariants.SetTranslations(progressManager);

        // Answered, and perhaps paid, in an earlier session that ended before the branch began.
        if (progressManager.FindSelectedVariant(_messageVariants.UID) is { } answered)
            _selectedMessageVariant = _messageVariants.MessageVariantsList.ElementAtOrDefault(answered);
    }

    public override void UpdateInputView()
    {
        if (_selectedMessageVariant is not null)
            return;

        _prompt.Open(_messageVariants, InputViewOnInputTapEvent);
        ShowReaction(ReactionType.StimulateReaction);
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        // There is no branch to play if the wait returns false, or if the prompt closed without an
        // answer, as ReleaseController can cause.
        if (!await _prompt.WaitUntilClosed(stop) || _selectedMessageVariant is not { } answer)
            return [];

        // Added here and not in the tap handler, so an answer restored by Initialize, which never
        // passes through a tap, brings its sympathy too.
        progressManager.AddSympathy(answer.SympathyProgress, answer.SympathyTotal);
        return answer.ActionsList;
    }

    public override void ReleaseController() => _prompt.Close();

    private void InputViewOnInputTapEvent(int position, MessageVariant variant)
    {
        // If the balance check fails, nothing is recorded and the prompt stays open, so another
        // answer can still be picked.
        if (payment.CheckBalance(variant, AnalyticsChapterType.chat))
            OnInputTap(variant, position);
    }

    private void OnInputTap(MessageVariant variant, int position)
    {
        // A price of 0 is a free answer: no payment, the choice's own id in analytics and the
        // negative toast. A price of 5 is paid, reports the variant's ChatActionUid and gets the
        // positive toast.
        var isPaid = variant.CurrencyPrice.Price > 0;
        _selectedMessageVariant = variant;
        progressManager.SaveMessageType(variant.PriceId, variant.UID + variant.Message);
        // The position is what FindSelectedVariant gives back to Initialize under the same UID, so
        // it must stay an index into MessageVariantsList.
        progressManager.SaveSelectedVariant(_messageVariants.Index, position, _messageVariants.UID);
        if (isPaid)
            Pay(variant);
        if (progressManager.CurrentProfile is { } profile)
            analyticsManager.ChatFb(ChatEventType.choise, profile, progressManager.GetCurrentChapterIndex(), isPaid ? variant.ChatActionUid : _messageVariants.UID);
        OnInputTapNext();
        // Only a toast shown after an answer is saved. The one shown when the prompt opens is not,
        // so it can appear again.
        if (ShowReaction(isPaid ? ReactionType.PositiveReaction : ReactionType.NegativeReaction))
            progressManager.SaveReaction(ChapterType.Chat);
    }

    private void OnInputTapNext()
    {
        _prompt.Close();
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_messages, TrophyValue = 1 });
    }

    private void Pay(MessageVariant variant)
    {
        // Runs before OnInputTapNext closes the prompt, while the input view can still be asked
        // for this variant's mark. If it has no view, null is passed.
        chatView.SendExperience(chatView.InputView.GetInputView(variant)?.ExperienceMark);
        payment.Pay(variant, AnalyticsChapterType.chat);
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_purchase_messages, TrophyValue = 1 });
    }

    /// <summary>Toasts are shown only until the book's first special choice has been answered. Returns whether one was shown.</summary>
    private bool ShowReaction(ReactionType reaction)
    {
        if (!_messageVariants.IsSpecial || progressManager.CheckReaction(ChapterType.Chat))
            return false;

        chatView.ShowReaction(reaction);
        return true;
    }
}
