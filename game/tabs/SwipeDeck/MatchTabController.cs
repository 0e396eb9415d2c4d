/*
 * Feeds the swipe deck with profiles from the ProgressManager and turns the view's events into
 * progress, trophies and hint restarts. RefreshCards replaces the whole deck, while a top-up only
 * lengthens the view's queue when few cards are held. When the last card is gone, the view reports
 * it and MatchTabOnOutOfCardsEvent looks for more before it shows the empty deck. Initialize has
 * to run first, because it connects the view and gives the hint its delay.
 */
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Deals the pending cards to the swipe deck, keeps it supplied and runs its hint.</summary>
public sealed class MatchTabController(
    MainScreenView mainScreenView,
    OutOfProfilesController outOfProfiles,
    ProgressManager progressManager,
    GameTaskManager gameTaskManager,
    PopupManager popupManager,
    Pastimes pastimes,
    SignalBus signalBus,
    ResourcesManager resourcesManager,
    IFrames frames) : MatchPageController(mainScreenView.MatchTab, outOfProfiles, progressManager, gameTaskManager, popupManager, pastimes, signalBus, frames)
{
    private const int HintDelaySeconds = 3;
    private const int TopUpAtCards = 2;

    private readonly MatchTabView _view = mainScreenView.MatchTab;
    private Sprite? _outOfProfilesSprite;

    /// <summary>A character was matched whose card may still be in the deck.</summary>
    private bool _isDeckOutdated;

    public override void Initialize()
    {
        base.Initialize();
        _view.LikeButtonTapEvent += MainScreenViewOnLikeButtonTapEvent;
        _view.DislikeButtonTapEvent += MainScreenViewOnDislikeButtonTapEvent;
        _view.PaidProfileLikeEvent += MatchTabOnPaidProfileLikeEvent;
        _view.InfoButtonTapEvent += MatchTabOnInfoButtonTapEvent;
        _view.ShowCardEvent += OnShowCardEvent;
        _view.PrepareCardsEvent += MatchTabOnPrepareCardsEvent;
        mainScreenView.HandTutorialOverlayView.TutorialOverlayOpenEvent += HandTutorialOverlayViewOnTutorialOverlayOpenEvent;
        mainScreenView.HandTutorialOverlayView.TutorialOverlayCloseEvent += HandTutorialOverlayViewOnTutorialOverlayCloseEvent;
        ProgressManager.AddPendingProfilesEvent += ProgressManagerOnAddPendingProfilesEvent;
        SignalBus.Subscribe<SelectMatchSignal>(SelectMatchCallback);
        _view.CardTutorialOverlayView.InitTimer(HintDelaySeconds);
    }

    public override void LateDispose()
    {
        base.LateDispose();
        ProgressManager.AddPendingProfilesEvent -= ProgressManagerOnAddPendingProfilesEvent;
    }

    protected override void MatchTabOnTabActivateEvent()
    {
        base.MatchTabOnTabActivateEvent();
        Frames.Run(PrepareOutOfProfilesSprite);
        PopupManager.PopupCloseEvent += PopupManagerOnPopupCloseEvent;
    }

    protected override void MatchTabOnTabDeactivateEvent()
    {
        PopupManager.PopupCloseEvent -= PopupManagerOnPopupCloseEvent;
        _view.HideCards();
        base.MatchTabOnTabDeactivateEvent();
    }

    protected override void RefreshCards()
    {
        CloseExtendedProfile();
        // With an empty list the view reports that it is out of cards, which leads on to
        // MatchTabOnOutOfCardsEvent.
        AddCards(ProgressManager.GetProfileCards(raiseEvent: false));
    }

    protected override void MatchTabOnOutOfCardsEvent()
    {
        // A new deck announces itself and refills the view. A top-up does not, so it is dealt here.
        var pending = ProgressManager.GetProfileCards(raiseEvent: true);
        // Handlers of the call above may have dealt a deck already, and dealing again would
        // replace it. A card still in flight also ends the method here; the view reports again
        // once it has landed.
        if (!IsTabOpen || !_view.IsEmpty)
            return;

        // A top-up sometimes deals no cards although characters are left.
        if (pending.Count == 0)
            pending = ProgressManager.GetProfileCards(raiseEvent: false);

        if (pending.Count > 0)
        {
            // InitCards empties the view's queue first, so profiles that the event above has
            // queued there are not dealt twice.
            AddCards(pending);
            return;
        }

        _view.CardTutorialOverlayView.CancelTutorial(hide: true);
        ShowEmptyDeck();
    }

    protected override void OnLikeWithoutMatch(ProfileData profile) => CountForTrophy(Trophy.trophy_missmatches);

    protected override void PaidProfileLikeCallback(PaidProfileLikeSignal signal)
    {
        // Set because the view leaves a liked premium card on the deck; OnMatchFinished then deals
        // anew.
        _isDeckOutdated = true;
        base.PaidProfileLikeCallback(signal);
    }

    protected override void OnMatchFinished(MatchFinishedSignal signal)
    {
        // Otherwise a premium card could be liked again and again, with the match's rewards each time.
        if (_isDeckOutdated && IsTabOpen)
            RefreshCards();

        // Cleared with the tab closed as well, since HideCards has emptied that deck.
        _isDeckOutdated = false;
        // Has to follow RefreshCards, which starts the hint through AddCards.
        _view.CardTutorialOverlayView.CancelTutorial(hide: true);
        base.OnMatchFinished(signal);
    }

    private void AddCards(List<ProfileData> profiles)
    {
        if (profiles.Count > 0)
            OutOfProfiles.HideBalance();
        _view.InitCards(WithTickets(profiles));
        // Comes after InitCards, because RestartHint starts nothing without a top card.
        RestartHint();
    }

    private List<ProfileData> WithTickets(List<ProfileData> profiles)
    {
        foreach (var profile in profiles)
            profile.TicketsCount = ProgressManager.GetTicketsCount(profile.BundleId);
        return profiles;
    }

    private async Task PrepareOutOfProfilesSprite()
    {
        if (_outOfProfilesSprite is null && ProgressManager.GetRandomGenderMatchProfile() is { } profile)
            _outOfProfilesSprite = await resourcesManager.GetBlurredSprite(profile.ProfilePic);
    }

    private void SelectMatchCallback(SelectMatchSignal signal)
    {
        // A link can open any character's profile. A like there must not match the card on top of the deck.
        if (signal.ProfileData is { } profile && profile != _view.MainProfile)
            return;

        if (signal.SelectLike)
            _view.Like();
        else
            _view.Dislike();
    }

    private void MainScreenViewOnDislikeButtonTapEvent(ProfileData profile)
    {
        // The view deals the next cards after this handler returns, so the profile has to be gone
        // from the progress by then or it could be dealt again.
        RemoveDisliked(profile);
        OnDislikeEvent();
        CountForTrophy(Trophy.trophy_swipes);
        CountForTrophy(Trophy.trophy_missmatches);
    }

    private void MatchTabOnPrepareCardsEvent(int count, List<ProfileData> profiles)
    {
        // The count includes the top card and the second card. Of four cards A to D, three are
        // held once A is gone and two once B is gone, so the top-up comes when C is on top and D
        // lies below it.
        if (count <= TopUpAtCards)
            _view.AddCards(WithTickets(ProgressManager.GetProfileCardsUnlimited(profiles, raiseEvent: false)));
    }

    private void ProgressManagerOnAddPendingProfilesEvent(List<ProfileData> profiles) => _view.AddCards(WithTickets(profiles));

    private void PopupManagerOnPopupCloseEvent() => RestartHint();

    private void HandTutorialOverlayViewOnTutorialOverlayOpenEvent()
    {
        // The hint would compete with the overlay's own hand, so it stays off until the overlay
        // closes.
        _view.CardTutorialOverlayView.CancelTutorial(hide: true);
        // The overlay can open while a card flies off, when the buttons are disabled, and it
        // points at the like button.
        _view.ResetButtonsState();
    }

    private void HandTutorialOverlayViewOnTutorialOverlayCloseEvent() => RestartHint();

    private void RestartHint()
    {
        if (_view.MainProfile is not null)
            _view.CardTutorialOverlayView.StartSwipeTutorial();
    }
}
