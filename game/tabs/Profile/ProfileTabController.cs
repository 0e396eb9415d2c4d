using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Shows the player's card and opens what the page leads to.</summary>
public sealed class ProfileTabController(MainScreenView mainScreenView, ProgressManager progressManager, TrophyManager trophyManager, SignalBus signalBus)
    : BaseTabController(mainScreenView.ProfileTab)
{
    private readonly ProfileTabView _view = mainScreenView.ProfileTab;

    public override void Initialize()
    {
        base.Initialize();
        _view.AvatarButtonTapEvent += signalBus.Fire<ShowSelectAvatarPopupSignal>;
        _view.TrophiesButtonTapEvent += () =>
        {
            AnalyticsManager.ProfileScreenClickButtonEvent(ProfileActions.trophies_button);
            signalBus.Fire<ShowTrophyPopupSignal>();
        };
        _view.SocialsButtonTapEvent += signalBus.Fire<ShowSelectSocialNetworksPopupSignal>;
    }

    protected override void OnTabActivate()
    {
        progressManager.UpdateAvatarEvent += _view.SetAvatar;
        progressManager.PlayerGainExpEvent += ShowLevel;
        trophyManager.UpdateTrophyRewardsEvent += ShowTrophies;
        OnTabRefresh();
    }

    protected override void OnTabDeactivate()
    {
        progressManager.UpdateAvatarEvent -= _view.SetAvatar;
        progressManager.PlayerGainExpEvent -= ShowLevel;
        trophyManager.UpdateTrophyRewardsEvent -= ShowTrophies;
    }

    protected override void OnTabRefresh()
    {
        _view.SetName(progressManager.PlayerName);
        _view.SetAvatar(progressManager.PlayerAvatarSprite);
        _view.SetLevel(progressManager.PlayerLevel, progressManager.PlayerLevelProgressExp, progressManager.PlayerNextLevelProgressExp);
        ShowTrophies();
    }

    private void ShowLevel(XpView gain) => OnTabRefresh();

    private void ShowTrophies() =>
        _view.SetTrophies(signalBus.IsAnswered<ShowTrophyPopupSignal>() ? trophyManager.UnlockedRewardsCount : null);
}
