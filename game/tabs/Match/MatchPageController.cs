/*
 * Runs the like, dislike and refresh flow common to the match pages, leaving the filling of the
 * page to subclasses. Opening the tab refreshes the cards and then follows new pending profiles
 * until the tab closes. A like goes through the progress manager; if that makes a match, the page
 * is flagged as matching and a signal asks for the match popup, whose finished signal clears the
 * flag. Matches made elsewhere arrive as a paid-like signal and join the same path after the match
 * step. An empty deck gets either the offers panel or the everybody-met sheet, whose button leads
 * to the pastime chosen at that moment.
 */
using Kestrune.Views.Popups;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>What the spinner and the swipe deck share: following the pending deck while the tab is open, and turning a like into a match.</summary>
public abstract class MatchPageController(
    MatchPageView view,
    OutOfProfilesController outOfProfiles,
    ProgressManager progressManager,
    GameTaskManager gameTaskManager,
    PopupManager popupManager,
    Pastimes pastimes,
    SignalBus signalBus,
    IFrames frames) : IInitializable, ILateDisposable
{
    /// <summary>
    /// Chosen by ShowEmptyDeck together with the sheet's content and read again on the tap, so the
    /// button leads where the sheet said, even if another pastime would be found by then.
    /// </summary>
    private Pastime _pastime;

    /// <summary>Raised after every like, whether or not it has made a match.</summary>
    public event Action? LikeEvent;

    public event Action? DislikeEvent;

    /// <summary>Raised with the card that has moved to the top of the deck.</summary>
    public event Action<ProfileData>? ShowCardEvent;

    protected OutOfProfilesController OutOfProfiles => outOfProfiles;

    protected ProgressManager ProgressManager => progressManager;

    protected PopupManager PopupManager => popupManager;

    protected SignalBus SignalBus => signalBus;

    protected IFrames Frames => frames;

    protected bool IsTabOpen { get; private set; }

    public virtual void Initialize()
    {
        view.TabActivateEvent += MatchTabOnTabActivateEvent;
        view.TabDeactivateEvent += MatchTabOnTabDeactivateEvent;
        view.RequestTabRefreshEvent += MatchTabOnRequestTabRefreshEvent;
        view.OutOfCardsEvent += MatchTabOnOutOfCardsEvent;
        view.MessagesButtonTapEvent += OpenPastime;
        view.TicketDeckDueEvent += RefreshCards;
        progressManager.OutOfCardsEvent += MatchTabOnOutOfCardsEvent;
        signalBus.Subscribe<PaidProfileLikeSignal>(PaidProfileLikeCallback);
        signalBus.Subscribe<MatchFinishedSignal>(OnMatchFinished);
    }

    /// <summary>
    /// A tab that is still open is closed through its normal handler, which also drops the
    /// pending-profiles subscription. IsTabOpen keeps that from running again for a tab already
    /// closed.
    /// </summary>
    public virtual void LateDispose()
    {
        if (IsTabOpen)
            MatchTabOnTabDeactivateEvent();
        progressManager.OutOfCardsEvent -= MatchTabOnOutOfCardsEvent;
    }

    public void MatchTabOnInfoButtonTapEvent(ProfileData profile) =>
        signalBus.Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = profile, GameScene = GameScenes.Menu });

    /// <summary>
    /// The match is made here, before the signal, because PaidProfileLikeCallback only shows it. If
    /// the profile cannot be added, no signal is sent and the deck is just refreshed.
    /// </summary>
    public void MatchTabOnPaidProfileLikeEvent(ProfileData profile)
    {
        if (progressManager.AddMatchProfile(profile))
            signalBus.Fire(new PaidProfileLikeSignal { ProfileData = profile });
        else
            RefreshCards();
    }

    /// <summary>Fills the page from the pending deck.</summary>
    protected abstract void RefreshCards();

    /// <summary>
    /// Runs for two sources: the view when its cards run out, and the progress manager.
    /// </summary>
    protected abstract void MatchTabOnOutOfCardsEvent();

    /// <summary>The liked character was matched before, or has no story.</summary>
    protected abstract void OnLikeWithoutMatch(ProfileData profile);

    protected virtual void MatchTabOnTabActivateEvent()
    {
        IsTabOpen = true;
        PreferencesManager.MatchScreenOpenCount++;
        RefreshCards();
        // Subscribed after the refresh, so an event raised during that refresh does not start a
        // second one through this handler. The deactivate handler must undo it, or the next
        // activation would refresh twice per event.
        progressManager.NewPendingProfilesEvent += ProgressManagerOnNewPendingProfilesEvent;
    }

    protected virtual void MatchTabOnTabDeactivateEvent()
    {
        IsTabOpen = false;
        progressManager.NewPendingProfilesEvent -= ProgressManagerOnNewPendingProfilesEvent;
        gameTaskManager.CancelMenuTasks(MenuTabs.Match);
        outOfProfiles.HideBalance();
    }

    protected void MainScreenViewOnLikeButtonTapEvent(ProfileData profile)
    {
        // Reported before the profile is added, so the pack type is read as it was at the tap.
        ReportLike(profile);
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_swipe_like_card);
        if (progressManager.AddMatchProfile(profile))
            ShowMatch(profile);
        else
            OnLikeWithoutMatch(profile);

        OnLikeEvent();
        CountForTrophy(Trophy.trophy_swipes);
    }

    /// <summary>The match has been made already, by a premium card or a daily reward. Here it is only shown.</summary>
    protected virtual void PaidProfileLikeCallback(PaidProfileLikeSignal signal)
    {
        ReportLike(signal.ProfileData!);
        ShowMatch(signal.ProfileData!);
        OnLikeEvent();
        CountForTrophy(Trophy.trophy_swipes);
    }

    protected virtual void OnMatchFinished(MatchFinishedSignal signal) => view.IsMatching = false;

    protected void RemoveDisliked(ProfileData profile)
    {
        AnalyticsManager.MatchEvent(MatchActionType.Dislike, progressManager.CurrentProfilesPackType, profile);
        progressManager.DislikeRemoveProfile(profile);
    }

    /// <summary>Covers a page without cards with the everybody-met notice or the out-of-profiles panel.</summary>
    protected void ShowEmptyDeck()
    {
        // With 0 unmatched profiles the sheet replaces the panel. With 3, for example, the call
        // below hides the sheet and Show brings up the panel.
        var isEverybodyMet = progressManager.UnmatchedProfilesCount() == 0;
        view.ShowOutOfProfiles(isEverybodyMet);
        if (!isEverybodyMet)
        {
            outOfProfiles.Show();
            return;
        }

        outOfProfiles.HideBalance();
        _pastime = pastimes.Find();
        // When this timer ends, TicketDeckDueEvent refreshes the cards. The last argument is true
        // if at least one matched character still needs tickets.
        view.InitEverybodyMet(_pastime, progressManager.GetNextCardsRequestTimer(), progressManager.GetMatchedProfiles().Exists(progressManager.NeedsTickets));
    }

    /// <summary>After a refresh the popup may show a character who is no longer in the deck.</summary>
    protected void CloseExtendedProfile()
    {
        // The type check leaves other popups open, such as a match announcement.
        if (popupManager.GetCurrentPopupView() is ExtendedMatchViewPopup)
            popupManager.Close1();
    }

    protected void CountForTrophy(Trophy trophy) => signalBus.Fire(new UpdateTrophySignal { TrophyId = trophy, TrophyValue = 1 });

    protected void OnDislikeEvent() => DislikeEvent?.Invoke();

    protected void OnShowCardEvent(ProfileData profile) => ShowCardEvent?.Invoke(profile);

    /// <summary>
    /// Chats opens the Messages tab, JuiceBar its popup, and any other value the Gallery.
    /// </summary>
    private void OpenPastime()
    {
        if (_pastime == Pastime.JuiceBar)
            signalBus.Fire<ShowJuiceBarPopupSignal>();
        else
            signalBus.Fire(new SwitchTabSignal { MenuTab = _pastime == Pastime.Chats ? MenuTabs.Messages : MenuTabs.Gallery });
    }

    private void OnLikeEvent() => LikeEvent?.Invoke();

    private void MatchTabOnRequestTabRefreshEvent() => RefreshCards();

    private void ProgressManagerOnNewPendingProfilesEvent(List<ProfileData> profiles) => RefreshCards();

    private void ReportLike(ProfileData profile)
    {
        AnalyticsManager.MatchEvent(MatchActionType.Like, progressManager.CurrentProfilesPackType, profile);
        // Set by the like itself, whether or not it makes a match.
        if (progressManager.CurrentProfilesPackType == MatchProfilePackType.paid_pack)
            progressManager.SingleCharPackMatched = true;
    }

    private void ShowMatch(ProfileData profile)
    {
        // Set before the signal, so that a finish raised while it is handled is not overwritten.
        view.IsMatching = true;
        signalBus.Fire(new ShowMatchPopupSignal { ProfileData = profile });
    }
}
