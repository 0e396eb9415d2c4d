using Kestrune.Views;
using Kestrune.Views.Popups;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>
/// Lets the player find new people. The deck of pending cards is what the spinner draws from: a spin likes its first card,
/// which makes a match, or brings tickets when the two have matched before.
/// </summary>
public sealed partial class VorrinTabController(
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    SignalBus signalBus,
    PopupManager popupManager,
    ResourcesManager resourcesManager,
    OutOfProfilesController outOfProfiles,
    IFrames frames) : BaseTabController(mainScreenView.VorrinTab)
{
    private const int TicketsForOldMatch = 2;

    private readonly VorrinTabView _view = mainScreenView.VorrinTab;
    private bool _isSpinning;

    public override void Initialize()
    {
        base.Initialize();
        _view.SpinButtonTapEvent += ViewOnSpinButtonTapEvent;
        _view.MessagesButtonTapEvent += ViewOnMessagesButtonTapEvent;
        progressManager.OutOfCardsEvent += ProgressManagerOnOutOfCardsEvent;
        signalBus.Subscribe<PaidProfileLikeSignal>(PaidProfileLikeCallback);
        signalBus.Subscribe<MatchFinishedSignal>(OnMatchFinished);
    }

    public override void LateDispose()
    {
        base.LateDispose();
        progressManager.OutOfCardsEvent -= ProgressManagerOnOutOfCardsEvent;
    }

    protected override void OnTabActivate()
    {
        PreferencesManager.MatchScreenOpenCount++;
        RefreshCards();
        progressManager.NewPendingProfilesEvent += ProgressManagerOnNewPendingProfilesEvent;
    }

    protected override void OnTabDeactivate()
    {
        progressManager.NewPendingProfilesEvent -= ProgressManagerOnNewPendingProfilesEvent;
        outOfProfiles.Hide();
    }

    protected override void OnTabRefresh() => RefreshCards();

    private void RefreshCards()
    {
        // Asked first: it deals a new deck when the time for one has come.
        var pending = progressManager.GetProfileCards(raiseEvent: false);

        // Now and then a top-up deals nobody. Whom the next one brings for free is not offered for coins.
        if (pending.Count == 0)
            pending = progressManager.GetProfileCards(raiseEvent: false);
        _view.UpdateEnergyCount(pending.Count, isUnlimited: true);

        var isFirstSpin = PreferencesManager.ShowVorrinMatchTutorial;
        var faces = progressManager.GetVorrinRewardsProfiles(FaceStrip.Places, shuffle: !isFirstSpin);
        frames.Run(() => _view.InitCards(faces, met: progressManager.GetMatchedProfiles().Except(faces)));

        if (pending.Count > 0 && isFirstSpin)
            _view.ShowTutorial();
        ShowWhoIsLeft(pending);

        // The card may show somebody who is no longer in the deck.
        if (popupManager.GetCurrentPopupView() is ExtendedMatchViewPopup)
            popupManager.Close1();
    }

    private void ProgressManagerOnNewPendingProfilesEvent(List<ProfileData> deck) => RefreshCards();

    /// <summary>When a spin has taken the last card, the table stays until the match popup covers it.</summary>
    private void ProgressManagerOnOutOfCardsEvent()
    {
        if (IsTabOpen && !_isSpinning)
            RefreshCards();
    }

    private void ShowWhoIsLeft(List<ProfileData> pending)
    {
        var isEverybodyMet = progressManager.UnmatchedProfilesCount() == 0;
        _view.ShowEverybodyMet(isEverybodyMet);
        if (pending.Count == 0 && !isEverybodyMet)
            outOfProfiles.Show();
        else
            outOfProfiles.Hide();
    }

    private void ViewOnMessagesButtonTapEvent() => signalBus.Fire(new SwitchTabSignal { MenuTab = MenuTabs.Messages });

    private void ViewOnSpinButtonTapEvent() => frames.Run(Spin);

    private async Task Spin()
    {
        if (_isSpinning || progressManager.GetProfileCards(raiseEvent: true).FirstOrDefault() is not { } target)
            return;

        PreferencesManager.ShowVorrinMatchTutorial = false;
        _view.HideTutorial();
        _isSpinning = true;
        popupManager.LockEventSystem(true);

        // Read while the strip runs, so that the match popup opens with it.
        frames.Run(() => resourcesManager.GetSprite(target.ProfilePic));

        // Memory is tidied up now, while nothing moves yet, and not in the middle of the spin.
        GC.Collect(0);
        try
        {
            await _view.PlaySpentEnergyAnimation();
            if (await _view.Spin(target) && await _view.PlayWinkAnimation())
                Like(target);
        }
        catch
        {
            // No match popup will give the button back.
            _view.SpinButtonUnlock();
            throw;
        }
        finally
        {
            // Whatever happened, the player can go on.
            _isSpinning = false;
            popupManager.LockEventSystem(false);
        }
    }

    private void Like(ProfileData profile)
    {
        ReportLike(profile);
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_swipe_like_card);
        if (progressManager.AddMatchProfile(profile))
        {
            ShowMatch(profile);
            return;
        }

        if (profile.BundleId.Length > 0)
        {
            signalBus.Fire(new ShowMultipleRewardsPopupSignal
            {
                RewardsList = [new(Currency.Tickets, TicketsForOldMatch, new TicketsData { BookId = profile.BundleId, Count = TicketsForOldMatch })],
            });
        }

        FinishSpin();
        LikeEvent?.Invoke();
    }

    /// <summary>Somebody has been matched elsewhere, as for a daily reward: here the match is only shown.</summary>
    private void PaidProfileLikeCallback(PaidProfileLikeSignal signal)
    {
        ReportLike(signal.ProfileData!);
        ShowMatch(signal.ProfileData!);
    }

    private void ReportLike(ProfileData profile)
    {
        AnalyticsManager.MatchEvent(MatchActionType.Like, progressManager.CurrentProfilesPackType, profile);
        if (progressManager.CurrentProfilesPackType == MatchProfilePackType.paid_pack)
            progressManager.SingleCharPackMatched = true;
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_swipes, TrophyValue = 1 });
    }

    private void ShowMatch(ProfileData profile)
    {
        signalBus.Fire(new ShowMatchPopupSignal { ProfileData = profile });
        LikeEvent?.Invoke();
    }

    private void OnMatchFinished(MatchFinishedSignal signal) => FinishSpin();

    private void FinishSpin()
    {
        _view.SpinButtonUnlock();

        // Whoever has been met makes room for somebody new.
        if (IsTabOpen)
            RefreshCards();
    }
}
