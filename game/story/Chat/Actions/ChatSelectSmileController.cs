using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>The player can put one of two smiles on the character's line. The story does not wait for it.</summary>
public sealed class ChatSelectSmileController(
    ChatAction chatAction,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private const double PauseSeconds = 0.5;

    private readonly SmileVariantsLists _smileVariants = (SmileVariantsLists)chatAction;

    /// <summary>The smiles lie open until one is chosen or the line is scrolled away. The heart on the line closes and opens them.</summary>
    private bool _isOpen = !chatAction.NoDelayFinished;

    private bool _isShown;

    public override ChatControllerType ChatControllerType => ChatControllerType.LastMessage;

    public override void Initialize()
    {
        _smileVariants.SetCurrencyPrice(gameDataManager);

        // Also when there is none: another save may have chosen before in the same book.
        var selected = progressManager.FindSelectedVariant(_smileVariants.UID);
        _smileVariants.SelectedSmile = selected is { } index ? _smileVariants.SmileVariantsList.ElementAtOrDefault(index) : null;
    }

    public override void UpdateView(ChatMessageViewsHolder item)
    {
        base.UpdateView(item);
        if (_smileVariants.SelectedSmile is { } selected)
        {
            item.SmileLeft.SetSmileText(selected.SmileId);
        }
        else if (_isOpen)
        {
            item.SmileSelector.SetVariants(
                [.. _smileVariants.SmileVariantsList.Select(smile => (smile.SmileId, PriceOf(smile)))],
                ExperienceChip.TextOf(progressManager.GetXpCount(ExperienceSource.Smile)));
            item.SmileSelector.SelectSmileEvent += SmileLeftOnSelectSmileEvent;
            item.SmileLeft.Invite(() => Open(false), isChooserOpen: true);
            item.SmileSelector.ShowPanel(animated: !_isShown);
            _isShown = true;
        }
        else
        {
            item.SmileLeft.Invite(() => Open(true), isChooserOpen: false);
        }
    }

    public override void Deactivate()
    {
        if (_isShown)
            (_isOpen, _isShown) = (false, false);
        base.Deactivate();
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if (!_smileVariants.NoDelayFinished)
            await frames.Delay(PauseSeconds, stop);
        return [];
    }

    private static string PriceOf(SmileVariant smile) =>
        smile.CurrencyPrice.Price > 0 ? $"{RichText.Sprite(smile.CurrencyPrice.CurrentCurrency.ToString())} {smile.CurrencyPrice.Price}" : "";

    private void SmileLeftOnSelectSmileEvent(int index)
    {
        // A second tap on the way out pays nothing twice.
        if (_smileVariants.SelectedSmile is not null)
            return;

        var smile = _smileVariants.SmileVariantsList[index];
        var price = smile.CurrencyPrice;
        if (price.Price > 0)
        {
            if (!progressManager.CanSpendCurrency(price))
            {
                signalBus.Fire(new ShowShopPopupSignal { Currency = price.CurrentCurrency });
                return;
            }

            progressManager.SpendCurrency(
                price.CurrentCurrency,
                price.Price,
                ResourceTargetPlacement.chat_post,
                "",
                progressManager.StoryParameters(progressManager.GetCurrentChapterIndex(), "chat", _smileVariants.UID));
        }

        _smileVariants.SelectedSmile = smile;
        progressManager.SaveSelectedVariant(_smileVariants.Index, index, _smileVariants.UID);
        Open(false);
        ChatMessageView?.SmileLeft.Animate();
        chatView.SendSmileExperience(ChatMessageView?.SmileLeft);
        progressManager.AddExperience(ExperienceSource.Smile, delayed: false);

        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_smiles, TrophyValue = 1 });
        if (progressManager.IsShowStartEvent)
            signalBus.Fire<EventsUnLockSignal>();
    }

    private void Open(bool open)
    {
        (_isOpen, _isShown) = (open, false);
        if (ChatMessageView is not { } item)
            return;

        item.SmileSelector.HidePanel();
        UpdateView(item);
        chatView.ChatAdapter.RefreshItemsSize(item);
    }
}
