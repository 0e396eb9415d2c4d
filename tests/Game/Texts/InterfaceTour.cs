using System.Text.Json;
using Kestrune.Controllers.Popups;
using Kestrune.Views;
using Kestrune.Views.Popups;
using Kestrune.Views.Tabs;

namespace Kestrune.Tests;

/// <summary>
/// Leads a proofreader past every screen and popup, in one language. What only time or luck would bring is put there by hand.
/// A feature with texts of its own gets a stop here.
/// </summary>
internal sealed class InterfaceTour(string language, Proofreader reader) : IDisposable
{
    private readonly GameDriver _game = GameDriver.Start(new() { Language = language });

    private ProgressManager Progress => _game.Get<ProgressManager>();

    private ProfileData Amelie => _game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!;

    public void SeeEverything()
    {
        SeeFirstSession();
        SeeTabs();
        SeeWaitForNewFaces();
        SeeNotices();
        SeeAccount();
        SeeRewards();
        SeeShop();
        SeeOutsideServices();
        SeeLoaders();
        SeeFailedStarts();
    }

    public void Dispose() => _game.Dispose();

    private void SeeFirstSession()
    {
        _game.Get<ServiceSettings>().IsConsentRequired = true;
        foreach (var way in new[] { "consent_continue", "tracking_continue", "sharing_agree", "boot_play", "name_confirm", "interest_music" })
            Tap("loc_" + way);

        // The screen holds the first twelve; authors may choose others.
        var interest = _game.Find<InterestToggleView>();
        foreach (var id in JsonSerializer.Deserialize<List<string>>(_game.Get<TutorialParams>().InterestsListJson)!)
        {
            interest.SetData(id);
            Look(after: 0.1);
        }

        foreach (var way in new[] { "continue", "gender_man", "continue", "match_gender_women", "continue" })
            Tap("loc_" + way);
        Look(after: 2);
        Tap("loc_daily_button_collect");
        Tap("loc_spin");
        ClosePopups(after: 6);
    }

    private void SeeTabs()
    {
        var menu = _game.Find<MainScreenView>();
        menu.SetHeaderButtons(shop: true, juiceBar: true, wheel: true);
        _game.Tap("Profile tab");
        _game.Find<ProfileTabView>().SetTrophies(3);
        Look();

        foreach (var name in new[] { "amelie", "yuna" })
            Progress.AddMatchProfile(_game.Get<GameDataManager>().GetProfileDataWithBundleId("book_" + name)!);
        _game.Tap("Messages tab");
        Look();
        var chat = _game.Find<MessangerProfileView>();
        chat.SetVip(true);
        chat.ShowGiftsButton(true);
        chat.ShowGiftsEventButton(true, isShowTimer: false);
        chat.PhotoGiftsButton.LockedText = Localization.Get("loc_gifts_locked", 2);
        chat.PhotoGiftsButton.SettingsButton(isUnlock: false, isOpen: true);
        chat.PhotoGiftsEventButton.SettingsButton(isUnlock: true, isOpen: true);
        Look();
        Tap("loc_messages_edit");
        Look();

        _game.Tap("Match tab");
        _game.Find<VorrinTabView>().ShowEverybodyMet(true);
        Look();
        _game.Find<VorrinTabView>().ShowEverybodyMet(false);
    }

    private void SeeWaitForNewFaces()
    {
        _game.Get<OutOfProfilesBalanceData>().FreeStoryCharsPerRefresh = 6;
        foreach (var card in Progress.GetProfileCards(raiseEvent: false))
            Progress.DislikeRemoveProfile(card);
        Look();
        _game.Find<OutOfProfilesView>().SetNotificationButtonState(active: true);
        Look();
        _game.Find<OutOfProfilesView>().SetNotificationButtonState(active: false);
        Look();
    }

    private void SeeNotices()
    {
        foreach (var notice in Enum.GetValues<InfoMessageType>())
            See(new ShowMessagePopupSignal { InfoMessageType = notice });
        See(new ShowExitPopupSignal());
        See(new ShowSelectSocialNetworksPopupSignal());
        See(new ShowHowItWorksPopupSignal());
        See(new ShowSelectAvatarPopupSignal());
        See(new ShowSelectLanguagePopupSignal());
        See(new ShowRemoveChatPopupSignal { ProfileData = Amelie });
        See(new ShowPauseChatPopupSignal { ProfileData = Amelie });
        See(new ShowLoadingAdsPopupSignal());
        See(new ShowFullScreenImagePopupSignal { PhotoData = new Photo("amelie_dress", "free") });
        (PreferencesManager.AppLaunchCount, PreferencesManager.MatchScreenOpenCount) = (20, 9);
        See(new ShowRateUsPopupSignal());
    }

    private void SeeFailedStarts()
    {
        foreach (var isRetried in new[] { true, false })
        {
            using var view = new StartFailureView(_game.Get<Translations>(), "Access to the path '/home/robin/player_progress' is denied.", isRetried);
            _game.Get<Stage>().Curtain.Add(view);
            Look();
        }
    }

    private void SeeAccount()
    {
        foreach (var problem in Enum.GetValues<SignInProblem>().Except([SignInProblem.None]))
        {
            Fire(new ShowAccountPopupSignal { Login = (_, _) => Task.FromResult(problem), Register = (_, _) => Task.FromResult(problem) });
            Tap("loc_account_register");
            ClosePopups(after: 1);
        }

        See(new ShowIsNeedLoadDataPopupSignal { InTheCloud = new(24, 112, 12340, 1200), OnTheDevice = new(1, 0, 80, 20) });
        See(new ShowConfirmationLogOutPopupSignal());
        Fire(new ShowConfirmDeleteUserDataSignal());
        Look();
        _game.Find<DeleteUserDataViewPopup>().ShowFailure();
        ClosePopups(after: 1);
    }

    private void SeeRewards()
    {
        See(new ShowMatchPopupSignal { ProfileData = Amelie });
        See(new ShowMultipleRewardsPopupSignal { RewardsList = [new(Currency.Coins, 50)], ProfileData = Amelie });
        See(new ShowNotEnoughTicketsSignal { ProfileData = Amelie, PriceCoins = 125 });
        See(new ShowLootBoxRewardPopupSignal { Rewards = [new(PhotoGiftsType.GiftFlow, 2)], LootboxType = LootboxType.Lootbox1 });
        Progress.AddExperience(Progress.PlayerNextLevelProgressExp, ExperienceSource.Wheel, delayed: false);
        Look();
        See(new ShowLevelUpRewardsPopupSignal());

        // The layout without a button, with and without a video to watch.
        Fire(new ShowSympathyRewardPopupSignal { ProfileName = "Amelie", Reward = 5 });
        Look(after: 3);
        var popup = _game.Find<SympathyRewardViewPopup>();
        popup.Show2Buttons(hasCollectButton: false, static () => { });
        foreach (var isOffered in new[] { true, false })
        {
            popup.ShowX2CollectButton(isOffered);
            Look();
        }

        popup.Show2Buttons(hasCollectButton: true, static () => { });
        ClosePopups(after: 1);

        foreach (var trophy in _game.Get<TrophyList>().Trophies)
        {
            var note = new TrophyNotificationView();
            note.InitTrophy(new() { TrophyProgressData = new() { Id = trophy.Id }, TargetProgress = trophy.Stages[^1] });
            Show(note);
        }
    }

    private void SeeShop()
    {
        foreach (var box in _game.Get<ShopItemsPhotoGiftsAsset>().ShopPhotoGiftsItems)
            See(new ShowLootBoxInfoSignal { PhotoGifts = box });
        See(new ShowNoAdsPopupSignal());

        Fire(new ShowShopPopupSignal { Currency = Currency.Coins });
        Look(after: 2);
        var card = _game.Find<ShopItemCardView>();
        card.ShopItem.SalePercent = 25;
        card.ShowVideo(isNew: false);
        Look();
        foreach (var reason in new[] { "loc_shop_no_video", "loc_shop_tomorrow", "loc_shop_offline" })
        {
            card.ShowNoVideo(Text(reason), hasInfo: true);
            Look();
        }

        ClosePopups(after: 1);
    }

    private void SeeOutsideServices()
    {
        foreach (var poster in AdvertPoster.All)
        {
            ShowAdvert(poster, isRewarded: true);
            ShowAdvert(poster, isRewarded: false);
        }

        Show(new OfferwallView(Offer.All, done: []));
        _ = _game.Get<IReviewManager>().LaunchReviewFlow();
        Look();
        _game.Tap("4 of 5 stars");
        Look();
    }

    private void ShowAdvert(AdvertPoster poster, bool isRewarded)
    {
        var advert = new AdvertView(poster, isRewarded, isPersonalized: isRewarded, _game.Get<IClock>());
        _game.Get<Stage>().Curtain.Add(advert);
        _game.Get<IFrames>().Run(() => advert.SayGoodbye(30));
        Look();
        _game.Get<IFrames>().Run(() => advert.CountDown(30));
        Look();
        advert.Dispose();
    }

    private void SeeLoaders()
    {
        _ = _game.Get<AssetsDownloadPopupController>().CheckBookAssets(["amelie_dress", "amelie_roof"]);
        Look(after: 0.5);
        ClosePopups(after: 3);

        var popups = _game.Get<PopupManager>();
        for (var tip = 0; Text($"loc_tip_loading_{tip}") != $"loc_tip_loading_{tip}"; tip++)
        {
            popups.ShowSceneLoader();
            Look();
        }
    }

    private void See<TSignal>(TSignal signal) where TSignal : notnull
    {
        Fire(signal);
        ClosePopups(after: 2);
    }

    private void Show(Node view)
    {
        _game.Get<Stage>().Curtain.Add(view);
        Look();
        view.Dispose();
    }

    private void Fire<TSignal>(TSignal signal) where TSignal : notnull => _game.Get<SignalBus>().Fire(signal);

    private string Text(string key) => _game.Get<Translations>().Get(key);

    /// <summary>Reads what else stands there first.</summary>
    private void Tap(string key)
    {
        for (var waited = 0; waited < 10 && !_game.Sees(Text(key)); waited++)
            _game.Advance(1);

        Look();
        _game.Tap(Text(key));
    }

    private void Look(double after = 1)
    {
        _game.Advance(after);
        reader.Read(_game);
    }

    /// <summary>Reads them first, and those that come when others have gone.</summary>
    private void ClosePopups(double after)
    {
        _game.Advance(after);
        for (var quiet = 0; quiet < 3; quiet++)
        {
            if (_game.Get<PopupManager>().GetCurrentPopupView() is { Closing: false } popup)
            {
                reader.Read(_game);
                Leave(popup);
                quiet = 0;
            }

            _game.Advance(0.6);
        }
    }

    /// <summary>What was won is taken along: otherwise it would come back.</summary>
    private void Leave(BasePopupView popup)
    {
        var names = _game.Names;
        if (Array.Find(["Box", Text("loc_daily_button_collect")], names.Contains) is { } take)
            _game.Tap(take);
        else if (popup is not LootBoxRewardsViewPopup)
            popup.Close();
    }
}
