namespace Kestrune.Controllers;

/// <summary>What a like or a pass does.</summary>
public sealed partial class MatchTabController
{
    /// <summary>Somebody was matched whose card may still be in the deck.</summary>
    private bool _isDeckOutdated;

    /// <summary>After every like, whether or not it has made a match.</summary>
    public event Action? LikeEvent;

    public event Action? DislikeEvent;

    private void SelectMatchCallback(SelectMatchSignal signal)
    {
        // A link can open anybody's profile. A like there must not match the stranger on top of the deck.
        if (signal.ProfileData is { } profile && profile != _view.MainProfile)
            return;

        if (signal.SelectLike)
            _view.Like();
        else
            _view.Dislike();
    }

    private void MainScreenViewOnLikeButtonTapEvent(ProfileData profile)
    {
        ReportLike(profile);
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_swipe_like_card);
        if (progressManager.AddMatchProfile(profile))
            ShowMatch(profile);
        else
            CountForTrophy(Trophy.trophy_missmatches);

        OnLikeEvent();
        CountForTrophy(Trophy.trophy_swipes);
    }

    private void MainScreenViewOnDislikeButtonTapEvent(ProfileData profile)
    {
        AnalyticsManager.MatchEvent(MatchActionType.Dislike, progressManager.CurrentProfilesPackType, profile);
        progressManager.DislikeRemoveProfile(profile);
        OnDislikeEvent();
        CountForTrophy(Trophy.trophy_swipes);
        CountForTrophy(Trophy.trophy_missmatches);
    }

    private void MatchTabOnPaidProfileLikeEvent(ProfileData profile)
    {
        progressManager.AddMatchProfile(profile);
        signalBus.Fire(new PaidProfileLikeSignal { ProfileData = profile });
    }

    /// <summary>The match is made already, by a premium card or elsewhere in the game: here it is only shown.</summary>
    private void PaidProfileLikeCallback(PaidProfileLikeSignal signal)
    {
        _isDeckOutdated = true;
        ReportLike(signal.ProfileData!);
        ShowMatch(signal.ProfileData!);
        OnLikeEvent();
        CountForTrophy(Trophy.trophy_swipes);
    }

    private void ReportLike(ProfileData profile)
    {
        AnalyticsManager.MatchEvent(MatchActionType.Like, progressManager.CurrentProfilesPackType, profile);
        if (progressManager.CurrentProfilesPackType == MatchProfilePackType.paid_pack)
            progressManager.SingleCharPackMatched = true;
    }

    private void ShowMatch(ProfileData profile)
    {
        _view.IsMatching = true;
        signalBus.Fire(new ShowMatchPopupSignal { ProfileData = profile });
    }

    private void OnMatchFinished(MatchFinishedSignal signal)
    {
        // Otherwise the card could be liked again and again, with the match's rewards each time.
        if (_isDeckOutdated && IsTabOpen)
            RefreshCards();

        _isDeckOutdated = false;
        _view.CardTutorialOverlayView.CancelTutorial(hide: true);
        _view.IsMatching = false;
    }

    private void CountForTrophy(Trophy trophy) => signalBus.Fire(new UpdateTrophySignal { TrophyId = trophy, TrophyValue = 1 });

    private void OnLikeEvent() => LikeEvent?.Invoke();

    private void OnDislikeEvent() => DislikeEvent?.Invoke();
}
