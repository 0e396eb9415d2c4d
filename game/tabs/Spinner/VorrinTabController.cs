using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>
/// Drives the spinner. A spin likes the first card of the pending deck, which makes a match, or pays tickets if the character
/// was matched before.
/// </summary>
public sealed class VorrinTabController(
    MainScreenView mainScreenView,
    OutOfProfilesController outOfProfiles,
    ProgressManager progressManager,
    GameTaskManager gameTaskManager,
    PopupManager popupManager,
    Pastimes pastimes,
    SignalBus signalBus,
    ResourcesManager resourcesManager,
    IFrames frames) : MatchPageController(mainScreenView.VorrinTab, outOfProfiles, progressManager, gameTaskManager, popupManager, pastimes, signalBus, frames)
{
    private const int TicketsForOldMatch = 2;

    private readonly VorrinTabView _view = mainScreenView.VorrinTab;
    private bool _isSpinning;

    public override void Initialize()
    {
        base.Initialize();
        _view.SpinButtonTapEvent += VorrinTabOnSpinButtonTapEvent;
        _view.TutorialButtonTapEvent += VorrinTabOnTutorialButtonTapEvent;
        SignalBus.Subscribe<SelectMatchSignal>(SelectMatchCallback);
    }

    public void MainScreenViewOnDislikeButtonTapEvent(ProfileData profile)
    {
        RemoveDisliked(profile);
        RefreshCards();
        OnDislikeEvent();
    }

    protected override void RefreshCards()
    {
        // Asked first, because it deals a new deck when one is due.
        var pending = ProgressManager.GetProfileCards(raiseEvent: false);

        // A top-up sometimes deals no cards. Without a retry, the panel would sell cards that the next call deals for free.
        if (pending.Count == 0)
            pending = ProgressManager.GetProfileCards(raiseEvent: false);
        _view.UpdateEnergyCount(pending.Count, isUnlimited: true);

        var isFirstSpin = PreferencesManager.ShowVorrinMatchTutorial;
        var faces = ProgressManager.GetVorrinRewardsProfiles(FaceStrip.Places, shuffle: !isFirstSpin);
        Frames.Run(() => _view.InitCards(faces, met: ProgressManager.GetMatchedProfiles().Except(faces)));

        if (pending.Count == 0)
            ShowEmptyDeck();
        else if (isFirstSpin)
            _view.ShowTutorial();
        CloseExtendedProfile();
        AddCards(pending);
    }

    /// <summary>When a spin has taken the last card, the table stays until the match popup covers it.</summary>
    protected override void MatchTabOnOutOfCardsEvent()
    {
        if (IsTabOpen && !_isSpinning)
            RefreshCards();
    }

    protected override void OnLikeWithoutMatch(ProfileData profile)
    {
        if (profile.BundleId.Length > 0)
        {
            SignalBus.Fire(new ShowMultipleRewardsPopupSignal
            {
                RewardsList = [new(Currency.Tickets, TicketsForOldMatch, new TicketsData { BookId = profile.BundleId, Count = TicketsForOldMatch })],
            });
        }

        FinishSpin();
    }

    protected override void OnMatchFinished(MatchFinishedSignal signal)
    {
        base.OnMatchFinished(signal);
        FinishSpin();
    }

    private void AddCards(List<ProfileData> profiles)
    {
        _view.InitProfilesRewards(profiles);
        if (profiles.Count > 0)
            OutOfProfiles.HideBalance();
    }

    /// <summary>The answer to a full profile, which a link can open. A dislike only closes it.</summary>
    private void SelectMatchCallback(SelectMatchSignal signal)
    {
        if (signal is { SelectLike: true, ProfileData: { } profile })
            MainScreenViewOnLikeButtonTapEvent(profile);
    }

    private void VorrinTabOnSpinButtonTapEvent() => Frames.Run(Spin);

    private void VorrinTabOnTutorialButtonTapEvent()
    {
        Frames.Run(Spin);
        _view.HideTutorial();
    }

    private async Task Spin()
    {
        if (_isSpinning || ProgressManager.GetProfileCards(raiseEvent: true).FirstOrDefault() is not { } target)
            return;

        PreferencesManager.ShowVorrinMatchTutorial = false;
        _isSpinning = true;
        PopupManager.LockEventSystem(true);

        // Loaded while the strip runs, so that the match popup opens with its picture.
        Frames.Run(() => resourcesManager.GetSprite(target.ProfilePic));

        try
        {
            await _view.PlaySpentEnergyAnimation();
            if (await _view.Spin(target) && await _view.PlayWinkAnimation())
                VorrinTabOnSpinFinishedEvent();
        }
        catch
        {
            // No match popup will enable the button again.
            _view.SpinButtonUnlock();
            throw;
        }
        finally
        {
            _isSpinning = false;
            PopupManager.LockEventSystem(false);
        }
    }

    /// <summary>Reads the deck again: a cloud save may have replaced it during the spin.</summary>
    private void VorrinTabOnSpinFinishedEvent()
    {
        if (ProgressManager.GetProfileCards(raiseEvent: true).FirstOrDefault() is { } profile)
            MainScreenViewOnLikeButtonTapEvent(profile);
        else
            FinishSpin();
    }

    private void FinishSpin()
    {
        _view.SpinButtonUnlock();
        if (IsTabOpen)
            RefreshCards();
    }
}
