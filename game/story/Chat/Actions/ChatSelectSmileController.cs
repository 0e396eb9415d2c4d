/*
 * Adds a heart and a chooser to the preceding line and stores the smile the player picks.
 * UpdateView draws one of three states: the chosen smile, the open chooser, or a closed heart that
 * invites a tap. Open switches between the last two and redraws the row. A choice is paid for
 * first, then stored and drawn, and only after that come the experience, the trophy and a possible
 * event announcement. WaitForAction runs independently of all this and only pauses the story.
 */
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
    private const double StarSeconds = 1.5;

    private readonly SmileVariantsLists _smileVariants = (SmileVariantsLists)chatAction;

    /// <summary>The chooser starts open, and closes on a choice or when the line scrolls away. The heart on the line toggles it.</summary>
    private bool _isOpen = !chatAction.NoDelayFinished;

    /// <summary>
    /// True once the panel has been drawn for the current opening. Later redraws then skip the
    /// animation, and Deactivate knows that the player has had the chooser on screen.
    /// </summary>
    private bool _isShown;

    /// <summary>
    /// This type makes ChatManager attach the controller to the previous item when a saved chat is
    /// replayed, instead of adding a row of its own.
    /// </summary>
    public override ChatControllerType ChatControllerType => ChatControllerType.LastMessage;

    public override void Initialize()
    {
        _smileVariants.SetCurrencyPrice(gameDataManager);

        // Also reset to null: the action is shared, and may still hold the choice of another save.
        var selected = progressManager.FindSelectedVariant(_smileVariants.UID);
        _smileVariants.SelectedSmile = selected is { } index ? _smileVariants.SmileVariantsList.ElementAtOrDefault(index) : null;
    }

    public override void UpdateView(ChatMessageViewsHolder item)
    {
        base.UpdateView(item);
        // Checked before _isOpen, so a stored choice wins even while the chooser is still flagged
        // as open.
        if (_smileVariants.SelectedSmile is { } selected)
        {
            item.SmileLeft.SetSmileText(selected.SmileId);
        }
        else if (_isOpen)
        {
            progressManager.InitXpView(item.SmileSelector.XpViewSmile1);
            progressManager.InitXpView(item.SmileSelector.XpViewSmile2);
            item.SmileSelector.SetVariants(_smileVariants.SmileVariantsList);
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
        // A chooser that was never drawn keeps its state, so it is still open when its line first
        // appears.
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

    private void SmileLeftOnSelectSmileEvent(int index)
    {
        // A double tap must not pay twice.
        if (_smileVariants.SelectedSmile is not null || ChatMessageView is not { } item)
            return;

        var smile = _smileVariants.SmileVariantsList[index];
        var price = smile.CurrencyPrice;
        if (price.Price > 0)
        {
            // Too little currency leads to the shop and returns before anything is stored, so the
            // chooser stays usable.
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

        // Must be set before Open(false), which redraws through UpdateView: with the choice still
        // null, the row would show the inviting heart instead of the smile.
        _smileVariants.SelectedSmile = smile;
        // Initialize looks this index up under the same UID, so the order of SmileVariantsList is
        // part of the save.
        progressManager.SaveSelectedVariant(_smileVariants.Index, index, _smileVariants.UID);
        Open(false);
        item.SmileLeft.Animate();
        chatView.SendSmileExperience(item.SmileLeft);
        progressManager.AddExperience(index == 0 ? item.SmileSelector.XpViewSmile1 : item.SmileSelector.XpViewSmile2, delayed: false);

        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_smiles, TrophyValue = 1 });
        if (progressManager.IsShowStartEvent)
            frames.Run(AnnounceEvent);
    }

    /// <summary>Waits until the smile's stars have landed, because the announcement would cover them.</summary>
    private async Task AnnounceEvent()
    {
        // Waits for the pop plus 1.5 seconds of stars. If the delay returns false, nothing is
        // announced.
        if (await frames.Delay(SmileView.PopSeconds + StarSeconds))
            signalBus.Fire<EventsUnLockSignal>();
    }

    /// <summary>
    /// Resets _isShown so that the next opening is animated. Without a row only the flags change,
    /// and the next UpdateView draws them.
    /// </summary>
    private void Open(bool open)
    {
        (_isOpen, _isShown) = (open, false);
        if (ChatMessageView is not { } item)
            return;

        // Hidden in both directions, because UpdateView shows the panel only when it is open and
        // does not hide it otherwise.
        item.SmileSelector.HidePanel();
        UpdateView(item);
        // Showing or hiding the chooser can change the row's height, so the item is marked before
        // the adapter refreshes it.
        item.Controller?.HasPendingVisualSizeChange = true;
        chatView.ChatAdapter.RefreshItemsSize(item, isBelowLine: true);
    }
}
