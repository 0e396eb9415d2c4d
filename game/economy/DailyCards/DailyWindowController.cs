/*
 * Runs the daily card pick from opening to payout. A show signal, or a second deal still owed when
 * the game starts or the session restarts, opens the window; the cards are then dealt face down
 * and become tappable once the opening animation ends. A tap pays the reward at once, and the
 * flip, the large prize and the flight that follow only present it. After the collect button the
 * window closes or offers another deal, whose answer comes back through ResetDaily. The fields
 * carry the pick from tap to collect and tell a first deal from a second one.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Deals three face-down cards and pays the one that is picked. After the first deal of a run it offers one more.</summary>
public sealed class DailyWindowController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    CurrencyHeaderManager header,
    GameSceneManager gameSceneManager,
    IFrames frames) : PopupController<ShowDailyPopupSignal, DailyWindowView>(signalBus, popupManager), IDailyRewardPopup, ILateDisposable
{
    /// <summary>
    /// How long the flipped card stays in view before the cards fade out.
    /// </summary>
    private const double LookSeconds = 0.3;
    private const double PauseSeconds = 1;

    /// <summary>
    /// Set by the tap and read again by the collect button, so both steps deal with the same
    /// reward.
    /// </summary>
    private CurrencyPrice _reward = new();
    /// <summary>
    /// Chooses the reward list. It turns true with the first payout, or starts true for a resumed
    /// deal, and stays so until the next opening.
    /// </summary>
    private bool _firstRewardOpened;

    /// <summary>The window has opened only for a second deal that was paid for earlier.</summary>
    private bool _isResumed;

    /// <summary>The deals of this run of the game, over all openings.</summary>
    private int _attempts;

    public bool CanOpen => FindRewards(isFirst: true).Count > 0;

    /// <summary>
    /// The flag alone is not enough: with no second-deal rewards to hand out, the window would open
    /// on cards without a new reward.
    /// </summary>
    private bool IsDealOwed => PreferencesManager.IsDailyDealOwed && FindRewards(isFirst: false).Count > 0;

    public override void Initialize()
    {
        base.Initialize();
        SignalBus.Subscribe<DailyPopupResetSignal>(ResetDaily);
        // Restarts are watched for the life of the controller; the call below covers the start
        // itself, which raises no event here.
        gameSceneManager.SessionRestartEvent += BeginToResume;
        BeginToResume();
    }

    public void LateDispose() => gameSceneManager.SessionRestartEvent -= BeginToResume;

    protected override void OnSignal(ShowDailyPopupSignal signal)
    {
        // A signal without a main screen view also passes, because null differs from the League
        // tab.
        if (signal.MainScreenView?.GetMenuTabs() != MenuTabs.League && CanOpen)
            base.OnSignal(signal);
    }

    protected override void Prepare(DailyWindowView view, ShowDailyPopupSignal signal)
    {
        // Read once per opening, since CollectRewards clears the owed flag while the window is
        // still open.
        _firstRewardOpened = _isResumed = IsDealOwed;
        view.PopupStartFinishedEvent += () => frames.Run(() => DailyWindowOnPopupStartFinishedEvent(view));
        view.PopupShowAnimationFinished += DailyWindowOnPopupShowAnimationFinished;
        view.CardTapEvent += card => frames.Run(() => DailyWindowOnCardTapEvent(view, card));
        view.CollectButtonTap += () => frames.Run(() => DailyWindowOnCollectButtonTap(view));
        view.RequestCloseEvent += DailyWindowOnRequestCloseEvent;
    }

    private async Task DailyWindowOnPopupStartFinishedEvent(DailyWindowView view)
    {
        // The deal waits for the end of the frame and is dropped if the view's lifetime ends
        // first.
        if (await frames.End(view.Lifetime.Token))
            InitPopup(view);
    }

    private void DailyWindowOnPopupShowAnimationFinished() => OpenView?.ShowCards(true);

    /// <summary>Turns the cards face down and deals.</summary>
    private void InitPopup(DailyWindowView view)
    {
        view.InitCards();
        GenerateRewards(view);
    }

    private void BeginToResume() => frames.Run(ResumeOwedDeal);

    private async Task ResumeOwedDeal()
    {
        // This path tests for an owed deal instead of the tab and CanOpen checks in OnSignal. The
        // debt is tested after the wait, so a deal paid out meanwhile does not open the window.
        if (await PopupManager.WaitForTurn(() => gameSceneManager.GetCurrentScene() == GameScenes.Menu) && IsDealOwed)
            await Show(new());
    }

    /// <summary>One reward for each card. A remote list that is too short is repeated; an empty one gives none.</summary>
    private List<CurrencyPrice> FindRewards(bool isFirst)
    {
        // A missing list counts as empty, and null entries or negative prices are dropped. Two
        // valid rewards A and B are dealt as A, B, A.
        var listed = gameDataManager.GetRewards(PreferencesManager.DailyRewardCount, isFirst)?.FindAll(static reward => reward is { Price: >= 0 }) ?? [];
        return listed.Count == 0 ? [] : [.. Enumerable.Range(0, DailyWindowView.CardCount).Select(card => listed[card % listed.Count])];
    }

    private void GenerateRewards(DailyWindowView view)
    {
        // Counted per deal and not per opening; DailyWindowOnCollectButtonTap offers another deal
        // only while this is 1.
        _attempts++;
        var rewards = FindRewards(!_firstRewardOpened);

        // The very first pick always wins the first reward.
        view.InitCardRewards(PreferencesManager.DailyRewardCount == 0 ? rewards.ConvertAll(_ => rewards[0]) : rewards);
    }

    private async Task DailyWindowOnCardTapEvent(DailyWindowView view, DailyTapCardView card)
    {
        _reward = card.GetRewards();
        // On the very first pick all cards held the first reward, so the other two get different
        // ones now. This must come before CollectRewards, which changes both the count and the
        // flag read here.
        if (PreferencesManager.DailyRewardCount == 0)
            view.InitOtherCardRewards(FindRewards(!_firstRewardOpened), card);

        // Granted before the flip: otherwise quitting at the sight of a poor card would give a new pick.
        CollectRewards();
        // Leaving here skips only the presentation, as the reward is already granted.
        if (!await view.ShowReward(card) || !await frames.Delay(LookSeconds, view.Lifetime.Token) || view.Closing)
            return;

        view.ShowCards(false);
        if (_reward.CurrentCurrency != Currency.Exp)
        {
            view.ShowRewardView(card);
            return;
        }

        header.UpdatePlayerInfo(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);
        header.SetAvatar(progressManager.PlayerAvatarSprite);
        view.ShowRewardXpView(card);
    }

    private void CollectRewards()
    {
        // A resumed deal belongs to an earlier opening: it must not use up a day that has begun since.
        if (!_isResumed)
            progressManager.SaveDailyDate();
        PreferencesManager.IsDailyDealOwed = false;
        if (_reward.CurrentCurrency == Currency.Exp)
        {
            progressManager.AddExperience(_reward.Price, ExperienceSource.DailyReward, delayed: true);
        }
        else
        {
            // The header gets the balance from before the gain, so that the count can run up after
            // the prize has landed. Swapping this with AddCurrency would show the new total too
            // early.
            header.SetCurrencyCount(_reward.CurrentCurrency, progressManager.GetCurrencyCount(_reward.CurrentCurrency));
            progressManager.AddCurrency(
                _reward.CurrentCurrency, _reward.Price, _firstRewardOpened ? ResourceTargetPlacement.luck_card_adv : ResourceTargetPlacement.luck_card);
        }

        // Only first deals advance the count, so a second deal does not move the player along the
        // reward lists.
        if (!_firstRewardOpened)
            PreferencesManager.DailyRewardCount++;
        _firstRewardOpened = true;
    }

    private async Task DailyWindowOnCollectButtonTap(DailyWindowView view)
    {
        if (_reward.CurrentCurrency == Currency.Exp)
            await view.CollectXpRewards();
        else if (await view.CollectRewards() && !view.Closing)
            await view.SetScoreWithAnimation(progressManager.GetCurrencyCount(_reward.CurrentCurrency));
        if (!await frames.Delay(PauseSeconds, view.Lifetime.Token) || view.Closing)
            return;

        // Offers a second deal only after the first deal of the run, when it was not a resumed one
        // and rewards exist for it.
        if (_attempts > 1 || _isResumed || FindRewards(isFirst: false).Count == 0)
        {
            view.Close();
            return;
        }

        SignalBus.Fire<ShowDailyTryAgainPopupSignal>();
        _ = header.HideCurrencyPanel();
    }

    private void ResetDaily(DailyPopupResetSignal answer)
    {
        // An answer that arrives with no window open may leave a deal owed, so the resume path
        // checks for it.
        if (OpenView is not { } view)
        {
            BeginToResume();
            return;
        }

        if (!answer.Reset)
        {
            view.Close();
            return;
        }

        view.ResetView();
        // No opening animation plays for a second deal, so the cards are shown from here.
        // InitPopup turns them face down in the same call.
        view.ShowCards(true);
        InitPopup(view);
    }

    private void DailyWindowOnRequestCloseEvent()
    {
        header.HideCurrencyPanel();
        header.HidePLayerPanel();
    }
}
