using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Shows the player's card and opens what the page leads to.</summary>
public sealed class ProfileTabController(
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    TrophyManager trophyManager,
    DidomiManager didomiManager,
    QuendraDidomi consent,
    SignalBus signalBus) : BaseTabController(mainScreenView.ProfileTab)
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
        _view.BalanceTapEvent += ViewOnBalanceTapEvent;
        _view.SocialsButtonTapEvent += signalBus.Fire<ShowSelectSocialNetworksPopupSignal>;
        _view.SharingButtonTapEvent += didomiManager.ShowSettings;
        _view.ShowSharing(consent.IsConsentRequired);
    }

    protected override void OnTabActivate()
    {
        progressManager.UpdateAvatarEvent += _view.SetAvatar;
        progressManager.PlayerGainExpEvent += ShowLevel;
        progressManager.CurrencyValueChangedEvent += ShowBalances;
        trophyManager.UpdateTrophyRewardsEvent += ShowTrophies;
        OnTabRefresh();
    }

    protected override void OnTabDeactivate()
    {
        progressManager.UpdateAvatarEvent -= _view.SetAvatar;
        progressManager.PlayerGainExpEvent -= ShowLevel;
        progressManager.CurrencyValueChangedEvent -= ShowBalances;
        trophyManager.UpdateTrophyRewardsEvent -= ShowTrophies;
    }

    protected override void OnTabRefresh()
    {
        _view.SetName(progressManager.PlayerName);
        _view.SetAvatar(progressManager.PlayerAvatarSprite);
        ShowLevel();
        ShowBalances();
        ShowTrophies();
    }

    private void ViewOnBalanceTapEvent(Currency currency) =>
        signalBus.Fire(new ShowShopPopupSignal { Currency = currency, ShopCallType = ShopCallTypes.ShowShop, Placement = ShopPlacements.profile_screen });

    private void ShowLevel(XpView? gain = null) =>
        _view.SetLevel(progressManager.PlayerLevel, progressManager.PlayerLevelProgressExp, progressManager.PlayerNextLevelProgressExp);

    private void ShowBalances(Currency currency = default, int balance = 0) => _view.SetBalances(progressManager.CoinsCount, progressManager.GiftsCount);

    private void ShowTrophies() =>
        _view.SetTrophies(signalBus.IsAnswered<ShowTrophyPopupSignal>() ? trophyManager.UnlockedRewardsCount : null);
}
