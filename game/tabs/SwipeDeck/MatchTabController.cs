using Kestrune.Views;
using Kestrune.Views.Popups;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Deals the pending cards to the swipe deck, keeps it supplied and runs its hint.</summary>
public sealed partial class MatchTabController(
    MatchTabView view,
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    GameTaskManager gameTaskManager,
    SignalBus signalBus,
    PopupManager popupManager,
    ResourcesManager resourcesManager,
    OutOfProfilesController outOfProfiles,
    IFrames frames) : BaseTabController(view)
{
    private const int HintDelaySeconds = 3;
    private const int TopUpAtCards = 2;

    private readonly MatchTabView _view = view;
    private Sprite? _outOfProfilesSprite;

    /// <summary>Raised with the card that has moved to the top.</summary>
    public event Action<ProfileData>? ShowCardEvent;

    public override void Initialize()
    {
        base.Initialize();
        _view.LikeButtonTapEvent += MainScreenViewOnLikeButtonTapEvent;
        _view.DislikeButtonTapEvent += MainScreenViewOnDislikeButtonTapEvent;
        _view.PaidProfileLikeEvent += MatchTabOnPaidProfileLikeEvent;
        _view.InfoButtonTapEvent += MatchTabOnInfoButtonTapEvent;
        _view.ShowCardEvent += OnShowCardEvent;
        _view.OutOfCardsEvent += MatchTabOnOutOfCardsEvent;
        _view.PrepareCardsEvent += MatchTabOnPrepareCardsEvent;
        _view.MessagesButtonTapEvent += () => signalBus.Fire(new SwitchTabSignal { MenuTab = MenuTabs.Messages });
        mainScreenView.HandTutorialOverlayView.TutorialOverlayOpenEvent += HandTutorialOverlayViewOnTutorialOverlayOpenEvent;
        mainScreenView.HandTutorialOverlayView.TutorialOverlayCloseEvent += RestartHint;
        progressManager.AddPendingProfilesEvent += ProgressManagerOnAddPendingProfilesEvent;
        progressManager.OutOfCardsEvent += MatchTabOnOutOfCardsEvent;
        signalBus.Subscribe<SelectMatchSignal>(SelectMatchCallback);
        signalBus.Subscribe<PaidProfileLikeSignal>(PaidProfileLikeCallback);
        signalBus.Subscribe<MatchFinishedSignal>(OnMatchFinished);
        _view.CardTutorialOverlayView.InitTimer(HintDelaySeconds);
    }

    public override void LateDispose()
    {
        base.LateDispose();
        progressManager.AddPendingProfilesEvent -= ProgressManagerOnAddPendingProfilesEvent;
        progressManager.OutOfCardsEvent -= MatchTabOnOutOfCardsEvent;
    }

    protected override void OnTabActivate()
    {
        PreferencesManager.MatchScreenOpenCount++;
        RefreshCards();
        frames.Run(PrepareOutOfProfilesSprite);
        progressManager.NewPendingProfilesEvent += ProgressManagerOnNewPendingProfilesEvent;
        popupManager.PopupCloseEvent += PopupManagerOnPopupCloseEvent;
    }

    protected override void OnTabDeactivate()
    {
        progressManager.NewPendingProfilesEvent -= ProgressManagerOnNewPendingProfilesEvent;
        popupManager.PopupCloseEvent -= PopupManagerOnPopupCloseEvent;
        _view.HideCards();
        gameTaskManager.CancelMenuTasks(MenuTabs.Match);
        outOfProfiles.Hide();
    }

    protected override void OnTabRefresh() => RefreshCards();

    private void RefreshCards()
    {
        // The popup may show somebody who is no longer on top of the deck.
        if (popupManager.GetCurrentPopupView() is ExtendedMatchViewPopup)
            popupManager.Close1();

        AddCards(progressManager.GetProfileCards(raiseEvent: false));
    }

    private void AddCards(List<ProfileData> profiles)
    {
        if (profiles.Count > 0)
            outOfProfiles.Hide();
        _view.InitCards(WithTickets(profiles));
        RestartHint();
    }

    private List<ProfileData> WithTickets(List<ProfileData> profiles)
    {
        foreach (var profile in profiles)
            profile.TicketsCount = progressManager.GetTicketsCount(profile.BundleId);
        return profiles;
    }

    private async Task PrepareOutOfProfilesSprite()
    {
        if (_outOfProfilesSprite is null && progressManager.GetRandomGenderMatchProfile() is { } profile)
            _outOfProfilesSprite = await resourcesManager.GetBlurredSprite(profile.ProfilePic);
    }

    private void MatchTabOnPrepareCardsEvent(int count, List<ProfileData> profiles)
    {
        if (count <= TopUpAtCards)
            _view.AddCards(WithTickets(progressManager.GetProfileCardsUnlimited(profiles, raiseEvent: false)));
    }

    private void MatchTabOnOutOfCardsEvent()
    {
        // A new deck announces itself and refills the view. A top-up does not, so it is dealt here.
        var pending = progressManager.GetProfileCards(raiseEvent: true);
        if (!IsTabOpen || !_view.IsEmpty)
            return;

        // Now and then a top-up deals nobody although somebody is left.
        if (pending.Count == 0)
            pending = progressManager.GetProfileCards(raiseEvent: false);

        if (pending.Count > 0)
            AddCards(pending);
        else
            ShowEmptyDeck();
    }

    private void ShowEmptyDeck()
    {
        _view.CardTutorialOverlayView.CancelTutorial(hide: true);
        var isEverybodyMet = progressManager.UnmatchedProfilesCount() == 0;
        _view.ShowEverybodyMet(isEverybodyMet);
        if (isEverybodyMet)
            outOfProfiles.Hide();
        else
            outOfProfiles.Show();
    }

    private void ProgressManagerOnNewPendingProfilesEvent(List<ProfileData> profiles) => RefreshCards();

    private void ProgressManagerOnAddPendingProfilesEvent(List<ProfileData> profiles) => _view.AddCards(WithTickets(profiles));

    private void OnShowCardEvent(ProfileData profile) => ShowCardEvent?.Invoke(profile);

    private void MatchTabOnInfoButtonTapEvent(ProfileData profile) =>
        signalBus.Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = profile, GameScene = GameScenes.Menu });

    private void PopupManagerOnPopupCloseEvent() => RestartHint();

    private void HandTutorialOverlayViewOnTutorialOverlayOpenEvent()
    {
        _view.CardTutorialOverlayView.CancelTutorial(hide: true);
        _view.ResetButtonsState();
    }

    private void RestartHint()
    {
        if (_view.MainProfile is not null)
            _view.CardTutorialOverlayView.StartSwipeTutorial();
    }
}
