/*
 * Leads one running game through its first session, tabs, popups, account, rewards, adverts,
 * loaders and failed starts, so that the proofreader records their texts. The steps come from
 * TourGuide: See fires a signal, then reads and closes what opens, Tap reads the screen before it
 * taps, and Look lets time pass and reads. SeeEverything runs the sections on the same game, so
 * each starts from what the earlier ones left behind. The first session has to come first, because
 * its taps lead from the consent screen to the menu.
 */
using System.Text.Json;
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Tests.Tabs;
using Kestrune.Views;
using Kestrune.Views.Popups;
using Kestrune.Views.Tabs;

namespace Kestrune.Tests;

/// <summary>
/// Shows every screen and popup to the <see cref="Proofreader"/>, in one language. States that depend on time or luck are set up directly. Do not add
/// new features here: give them a <see cref="FeatureTour"/>.
/// </summary>
internal sealed class InterfaceTour(string language, (int Width, int Height) window, Proofreader reader)
    : TourGuide(GameDriver.Start(new() { Language = language, Window = window }), reader)
{
    public void SeeEverything()
    {
        SeeFirstSession();
        var links = Game.Get<LinksData>();
        links.TiktokLink = links.InstagramLink = links.FacebookLink = links.GooglePlayLink = "https://example.org";
        SeeTabs();
        SeeWaitForNewFaces();
        SeeNotices();
        SeeAccount();
        SeeRewards();
        SeeOutsideServices();
        SeeLoaders();
        SeeFailedStarts();
    }

    private void SeeFirstSession()
    {
        // Has to be set before the first tap, which looks for the button of the consent screen.
        Game.Get<ServiceSettings>().IsConsentRequired = true;
        foreach (var way in new[] { "consent_continue", "tracking_continue", "sharing_agree", "boot_play", "name_confirm", "interest_music" })
            Tap("loc_" + way);

        // The screen holds the first twelve; authors may choose others.
        var interest = Game.Find<InterestToggleView>();
        // Puts each id of the list into the same toggle, one after the other, so that the number
        // of toggles on the screen does not limit which interests are read.
        foreach (var id in JsonSerializer.Deserialize<List<string>>(Game.Get<TutorialParams>().InterestsListJson)!)
        {
            interest.SetData(id);
            Look(after: 0.1);
        }

        foreach (var way in new[] { "continue", "gender_man", "continue", "match_gender_women", "continue" })
            Tap("loc_" + way);
        Look(after: 2);
        Tap("loc_daily_button_collect");
        Game.WaitUntil(() => Game.Sees(Text("loc_spin")));
        // Has to stand before the spin, so that the card does not depend on luck.
        MenuPlayer.DealFirst(Game, card => card == Amelie);
        Tap("loc_spin");
        ClosePopups(after: 6);
    }

    private void SeeTabs()
    {
        var menu = Game.Find<MainScreenView>();
        menu.SetHeaderButtons(shop: true, juiceBar: true, wheel: true);
        Game.Tap("Profile tab");
        Tap("loc_settings_title");
        Look();

        // The two matches are added before the Messages tab is opened, so that it has chats to
        // show.
        foreach (var name in new[] { "amelie", "yuna" })
            Progress.AddMatchProfile(Game.Get<GameDataManager>().GetProfileDataWithBundleId("book_" + name)!);
        Game.Tap("Messages tab");
        Look();
        var chat = Game.Find<MessangerProfileView>();
        chat.SetVip(true);
        chat.SetMessage(Localization.Get("loc_messages_say_hello"), isBold: true);
        chat.ShowGiftsButton(true);
        chat.ShowGiftsEventButton(true, isShowTimer: false);
        chat.PhotoGiftsButton.LockedText = Localization.Get("loc_gifts_locked", 2);
        chat.PhotoGiftsButton.SettingsButton(isUnlock: false, isOpen: true);
        chat.PhotoGiftsEventButton.SettingsButton(isUnlock: true, isOpen: true);
        Look();
        Tap("loc_messages_edit");
        Look();

        Game.Tap("Match tab");
        Game.Find<VorrinTabView>().ShowOutOfProfiles(isEverybodyMet: true);
        foreach (var pastime in Enum.GetValues<Pastime>())
        {
            // A clock that counts to this time differs from run to run. ApprovedTexts writes it as
            // 0:00, so the approved list stays the same. Tickets are promised for each pastime but
            // the juice bar.
            Game.Find<VorrinTabView>().InitEverybodyMet(pastime, Game.Get<IClock>().Local().AddHours(4), bringsTickets: pastime != Pastime.JuiceBar);
            Look();
        }

        // Takes back the state in which everybody is met, before the next section shows the wait
        // for new faces.
        Game.Find<VorrinTabView>().ShowOutOfProfiles(isEverybodyMet: false);
    }

    private void SeeWaitForNewFaces()
    {
        Game.Get<OutOfProfilesController>().Show();
        Look();
        Game.Find<OutOfProfilesView>().SetNotificationButtonState(active: true);
        Look();
        Game.Find<OutOfProfilesView>().SetNotificationButtonState(active: false);
        Look();
        Game.Get<Kestrune.Views.MainScreenView>().RefreshTab();
    }

    private void SeeNotices()
    {
        // Each notice gets the same long path as its detail, so a notice that prints the detail
        // has to find room for it.
        foreach (var notice in Enum.GetValues<InfoMessageType>())
            See(new ShowMessagePopupSignal { InfoMessageType = notice, Detail = "/home/robin/.local/share/Kestrune" });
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
        const string Reason = "Access to the path '/home/robin/player_progress' is denied.";
        const int ReadOnlyDisk = 30;
        // The second and third errors differ in the inner exception: the last one carries the
        // number 30 as its HResult, by which a read-only disk can be told from other failures.
        foreach (var error in new[]
        {
            new Exception(), new SaveUnreadableException(Reason, new IOException()), new SaveUnreadableException(Reason, new IOException(Reason, ReadOnlyDisk)),
        })
        {
            // The view is disposed at the end of each pass, so it is gone before the next error is
            // shown.
            using var view = new StartFailureView(Game.Get<Translations>(), error, Reason);
            Game.Get<Stage>().Curtain.Add(view);
            Look();
        }
    }

    private void SeeAccount()
    {
        // Both handlers answer at once with the given problem, so no account service is needed.
        // Tap reads the empty form, and ClosePopups reads the popup again after the answer. None
        // is left out because it stands for success.
        foreach (var problem in Enum.GetValues<SignInProblem>().Except([SignInProblem.None]))
        {
            Fire(new ShowAccountPopupSignal { Login = (_, _) => Task.FromResult(problem), Register = (_, _) => Task.FromResult(problem) });
            Tap("loc_account_register");
            ClosePopups(after: 1);
        }

        See(new ShowIsNeedLoadDataPopupSignal { InTheCloud = new(24, 12340, 1200, 17, 1380), OnTheDevice = new(1, 80, 20, 1, 6) });
        See(new ShowConfirmationLogOutPopupSignal());
        // Fired without See, which would close the popup before ShowFailure can change it.
        Fire(new ShowConfirmDeleteUserDataSignal());
        Look();
        Game.Find<DeleteUserDataViewPopup>().ShowFailure();
        ClosePopups(after: 1);
    }

    private void SeeRewards()
    {
        See(new ShowMatchPopupSignal { ProfileData = Amelie });
        See(new ShowMultipleRewardsPopupSignal { RewardsList = [new(Currency.Coins, 50)], ProfileData = Amelie });
        See(new ShowLootBoxRewardPopupSignal { Rewards = [new(PhotoGiftsType.GiftFlow, 2)], LootboxType = LootboxType.Lootbox1 });
        // Adds the amount that the progress manager itself names for the next level, so the popup
        // comes from a real level-up and not from a signal.
        Progress.AddExperience(Progress.PlayerNextLevelProgressExp, ExperienceSource.Wheel, delayed: false);
        Look();
        ClosePopups(after: 6);

        // The layout without a button, with and without a video to watch.
        Fire(new ShowSympathyRewardPopupSignal { ProfileName = "Amelie", Reward = 5 });
        Look(after: 3);
        var popup = Game.Find<SympathyRewardViewPopup>();
        popup.Show2Buttons(hasCollectButton: false, static () => { });
        foreach (var isOffered in new[] { true, false })
        {
            popup.ShowX2CollectButton(isOffered);
            Look();
        }

        // The back key leaves this popup open, and TourGuide then taps the collect button if it is
        // on the screen. The button therefore has to be back before the popup is closed.
        popup.Show2Buttons(hasCollectButton: true, static () => { });
        ClosePopups(after: 1);
    }

    private void SeeOutsideServices()
    {
        foreach (var poster in AdvertPoster.All)
        {
            // Two adverts for each poster. The flag also decides isPersonalized, so the tour sees
            // rewarded with personalized, and neither of them, but no mixture.
            ShowAdvert(poster, isRewarded: true);
            ShowAdvert(poster, isRewarded: false);
        }

        Show(new OfferwallView(Offer.All, done: []));
        // The task is not awaited, because the tour itself has to tap the stars while the review
        // is open.
        _ = Game.Get<IReviewManager>().LaunchReviewFlow();
        Look();
        Game.Tap("4 of 5 stars");
        Look();
    }

    private void ShowAdvert(AdvertPoster poster, bool isRewarded)
    {
        var advert = new AdvertView(poster, isRewarded, isPersonalized: isRewarded, Game.Get<IClock>());
        Game.Get<Stage>().Curtain.Add(advert);
        // One advert shows both states in turn: the goodbye is read before the countdown is set.
        Game.Get<IFrames>().Run(() => advert.SayGoodbye(30));
        Look();
        Game.Get<IFrames>().Run(() => advert.CountDown(30));
        Look();
        advert.Dispose();
    }

    private void SeeLoaders()
    {
        // Not awaited, so that the tour can look at the popup half a second later, while the check
        // may still be running.
        _ = Game.Get<AssetsDownloadPopupController>().CheckBookAssets(["amelie_dress", "amelie_roof"]);
        Look(after: 0.5);
        ClosePopups(after: 3);

        var popups = Game.Get<PopupManager>();
        // Ends at the first number without a text, as Translations.Get then gives back the key
        // itself. With tips 0 to 4 the loader is shown five times. The numbers must have no gap,
        // or the loop stops there. ShowSceneLoader is not told the number, so the loop decides how
        // often a tip is shown, not which.
        for (var tip = 0; Text($"loc_tip_loading_{tip}") != $"loc_tip_loading_{tip}"; tip++)
        {
            popups.ShowSceneLoader();
            Look();
        }

        // No later step lifts this curtain, so the sections that need the menu have to run before
        // it.
        popups.ShowCurtain(Text("loc_played_elsewhere"));
        Look();
    }
}
