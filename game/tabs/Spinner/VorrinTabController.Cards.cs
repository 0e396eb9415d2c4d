namespace Kestrune.Controllers;

/// <summary>The same choice without a spin, for whoever shows people one by one: like, turn down, look closer.</summary>
public sealed partial class VorrinTabController
{
    /// <summary>After every like, whether or not it has made a match.</summary>
    public event Action? LikeEvent;

    public event Action? DislikeEvent;

    /// <summary>With whom the player sees now.</summary>
    public event Action<ProfileData>? ShowCardEvent;

    public void OnShowCardEvent(ProfileData profile) => ShowCardEvent?.Invoke(profile);

    public void MainScreenViewOnDislikeButtonTapEvent(ProfileData profile)
    {
        AnalyticsManager.MatchEvent(MatchActionType.Dislike, progressManager.CurrentProfilesPackType, profile);
        progressManager.DislikeRemoveProfile(profile);
        RefreshCards();
        DislikeEvent?.Invoke();
    }

    public void MatchTabOnInfoButtonTapEvent(ProfileData profile) =>
        signalBus.Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = profile, GameScene = GameScenes.Menu });

    public void MatchTabOnPaidProfileLikeEvent(ProfileData profile)
    {
        progressManager.AddMatchProfile(profile);
        signalBus.Fire(new PaidProfileLikeSignal { ProfileData = profile });
    }
}
