using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A choice among answers, some of which can cost something. What follows the answer plays next.</summary>
public sealed class ChatMultipleInputController(
    ChatAction chatAction,
    GameDataManager gameDataManager,
    ProgressManager progressManager,
    PopupManager popupManager,
    AnalyticsManager analyticsManager,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly MessageVariantsLists _messageVariants = (MessageVariantsLists)chatAction;
    private MessageVariant? _selectedMessageVariant;
    private bool _waitLock = true;

    public override void Initialize()
    {
        _messageVariants.SetCurrencyPrice(gameDataManager);
        _messageVariants.SetTranslations(progressManager);

        // The player had answered, perhaps paid, and left before anything followed.
        if (progressManager.FindSelectedVariant(_messageVariants.UID) is { } answered)
        {
            _selectedMessageVariant = _messageVariants.MessageVariantsList.ElementAtOrDefault(answered);
            _waitLock = _selectedMessageVariant is null;
        }
    }

    public override void UpdateInputView()
    {
        if (!_waitLock)
            return;

        chatView.InputView.SetInputData(_messageVariants);
        chatView.InputView.InputTapEvent += InputViewOnInputTapEvent;
        ShowReaction(ReactionType.StimulateReaction);
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if ((_waitLock && !await frames.Until(() => !_waitLock, stop)) || _selectedMessageVariant is not { } answer)
            return [];

        progressManager.AddSympathy(answer.SympathyProgress, answer.SympathyTotal);
        return answer.ActionsList;
    }

    public override void ReleaseController() => Close();

    private void InputViewOnInputTapEvent(int position, MessageVariant variant)
    {
        var price = variant.CurrencyPrice;
        if (price.Price > 0 && !progressManager.CanSpendCurrency(price))
            signalBus.Fire(new ShowShopPopupSignal { Currency = price.CurrentCurrency });
        else
            OnInputTap(variant, position);
    }

    private void OnInputTap(MessageVariant variant, int position)
    {
        var isPaid = variant.CurrencyPrice.Price > 0;
        _selectedMessageVariant = variant;
        progressManager.SaveMessageType(variant.PriceId, variant.UID + variant.Message);
        progressManager.SaveSelectedVariant(_messageVariants.Index, position, _messageVariants.UID);
        if (isPaid)
            Pay(variant);
        if (progressManager.CurrentProfile is { } profile)
            analyticsManager.ChatFb(ChatEventType.choise, profile, progressManager.GetCurrentChapterIndex(), isPaid ? variant.ChatActionUid : _messageVariants.UID);
        Close();

        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_messages, TrophyValue = 1 });
        if (ShowReaction(isPaid ? ReactionType.PositiveReaction : ReactionType.NegativeReaction))
            progressManager.SaveReaction(ChapterType.Chat);
    }

    private void Pay(MessageVariant variant)
    {
        progressManager.SpendCurrency(
            variant.CurrencyPrice.CurrentCurrency,
            variant.CurrencyPrice.Price,
            ResourceTargetPlacement.chat_post,
            "",
            progressManager.StoryParameters(progressManager.GetCurrentChapterIndex(), "chat", variant.UID));
        chatView.SendExperience(chatView.InputView.GetInputView(variant)?.ExperienceMark);
        progressManager.AddExperience(ExperienceSource.ChatPaidAnswer, delayed: false);
        popupManager.Effects.PlayReaction();
        AnalyticsManager.MessageSpentEvent(progressManager.CurrentProfile, variant, AnalyticsChapterType.chat);
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_purchase_messages, TrophyValue = 1 });
    }

    /// <summary>Until the first special choice of a story was answered, notes tell what such choices are about.</summary>
    private bool ShowReaction(ReactionType reaction)
    {
        if (!_messageVariants.IsSpecial || progressManager.CheckReaction(ChapterType.Chat))
            return false;

        chatView.ShowReaction(reaction);
        return true;
    }

    private void Close()
    {
        if (!_waitLock)
            return;

        _waitLock = false;
        chatView.InputView.InputTapEvent -= InputViewOnInputTapEvent;
        chatView.InputView.HideAll(keepPlace: true);
    }
}
