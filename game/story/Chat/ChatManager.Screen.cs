/*
 * Keeps the chat's header, round buttons, banner and panels in step with the player's progress,
 * and carries out taps on them. InitChatView fills the screen at scene start and after a rebuild;
 * UpdateProfileStatus then refreshes it on signals, regained focus and new chapters. It also
 * stores _pastime, which decides where the story-end button leads. A back tap, or a pastime
 * outside the chat, goes through ChatViewOnBackButtonTapEvent, which saves before it unloads the
 * scene.
 */
namespace Kestrune.Manager;

/// <summary>The chat's header and buttons.</summary>
public sealed partial class ChatManager
{
    public override void OnBackPressed() => frames.Run(ChatViewOnBackButtonTapEvent);

    /// <summary>
    /// Does nothing once RequestClose is set, so that a closing chat is not saved and reported
    /// again.
    /// </summary>
    private async Task ChatViewOnBackButtonTapEvent()
    {
        if (RequestClose)
            return;

        gameSceneManager.KeepScenePicture();
        Loop.Current?.OnBackTap();
        Loop.Close();
        progressManager.SessionFinish(chapterFinished: false);
        progressManager.SaveAndClose();
        // Profile and Progress throw without an open book, so the book must still be current here,
        // after SaveAndClose.
        analyticsManager.ChatFb(ChatEventType.close, Profile, Progress.CurrentChapterIndex, _lastActionController?.ChatAction.UID ?? "");
        progressManager.IsDateNow = false;
        await gameSceneManager.UnloadScene(GameScenes.Chat);
    }

    /// <summary>The player does something else until the story goes on.</summary>
    private void UserOfflinePopupControllerOnShowMatchesEvent()
    {
        // _pastime holds the choice last given to the story-end panel, so the tap leads where the
        // panel said.
        switch (_pastime)
        {
            case Pastime.Photos:
                ChatViewOnGalleryButtonTapEvent();
                break;
            case Pastime.RoomDate or Pastime.InterruptedDate:
                OfferRoomDate();
                break;
            case Pastime.JuiceBar:
                LeaveFor(new ShowJuiceBarPopupSignal());
                break;
            default:
                LeaveFor(new SwitchTabSignal { MenuTab = _pastime == Pastime.Chats ? MenuTabs.Messages : MenuTabs.Match });
                break;
        }

        // Fires the signal only after the unload has been awaited, so its receiver acts once the
        // chat is gone. If the chat was already closing, the back handler returns at once and the
        // signal still fires.
        void LeaveFor<TSignal>(TSignal signal) => frames.Run(async () =>
        {
            await ChatViewOnBackButtonTapEvent();
            signalBus.Fire(signal);
        });
    }

    private void InitChatView()
    {
        ShowBanner(load: true);
        chatView.SetAvatarSprite(progressManager.GetCurrentBookAvatarSprite());
        chatView.SetName(Localization.Get(Profile.ProfileName));
        chatView.PlayerAvatarView.SetPlayerAvatar(progressManager.PlayerAvatarSprite);
        chatView.PlayerAvatarView.SetPlayerInfo(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);
        UpdatePaidPhotoCounter();
        InitGiftsButton();
        InitGiftsEventButton();
        frames.Run(ShowNewGifts);
        UpdateProfileStatus();
        ProgressManagerOnBookArDateUpdateTimerEvent();
        chatView.InputView.HideAll(keepPlace: true);
    }

    private void UserGoneOfflineCheck(ShowUserOfflinePopupSignal signal) => UpdateProfileStatus();

    /// <summary>A button is shown only if its feature is bound and this character has it.</summary>
    private void UpdateProfileStatus()
    {
        chatView.SetProfileStatus(progressManager.GetCurrentProfileStatus2());
        chatView.AllowProfile(signalBus.IsAnswered<ShowExtendedMatchProfileInfoPopupSignal>());
        chatView.ShowGalleryButton(signalBus.IsAnswered<ShowProfileGalleryPopupSignal>());
        chatView.ShowWheelButton(signalBus.IsAnswered<ShowWheelPopupSignal>());
        ShowVipButton();
        // One lookup serves both the panel's button and the field that the tap handler reads; two
        // separate lookups could differ.
        chatView.SetPastime(_pastime = pastimes.Find(Profile));
        OpenTotem();
    }

    private void PopupManagerOnFocusChangeEvent(bool focused)
    {
        if (RequestClose)
            return;

        if (!focused)
        {
            // Only the advert goes. The view keeps the height reserved for it, so the panel does
            // not jump while a popup is open.
            adsController.HideBanner();
            return;
        }

        CollectDelayedExp();
        ShowGiftsButton();
        ShowGiftsEventButton();
        UpdateProfileStatus();
        frames.Run(async () =>
        {
            // The banner comes back only when ShowNewGifts returns true, and with load off, unlike
            // the call in InitChatView.
            if (await ShowNewGifts())
                ShowBanner(load: false);
        });
    }

    /// <summary>Shows the banner under the answers once the session has lasted long enough.</summary>
    private void ShowBanner(bool load)
    {
        // Needs adverts on, no paid exemption and enough minutes: with a threshold of 5, minute 4
        // returns here and minute 5 goes on.
        if (gameDataManager is not { AdsBannerAvailable: true, AdsBannerPaidIgnoreAvailable: false }
            || PreferencesAnalytics.MinutesInSessionNow < gameDataManager.AdsBannerTimeToActivate)
        {
            return;
        }

        adsController.ShowBanner(load);
        chatView.ShowBanner(shown: true, adsController.GetBannerHeight());
        dateView.ShowBanner(adsController.GetBannerHeight());
    }

    private void ProgressManagerOnStartNewChapterEvent(int chapter)
    {
        progressManager.ResetCurrentSympathyProgress();
        InitSympathyBar(chapter);
        UpdateProfileStatus();
        CollectDelayedExp();
        frames.Run(PreloadBookAssets);
    }

    private void ProgressManagerOnSympathyValueChangedEvent(float gained)
    {
        // The gained amount is not used: the bar below moves to the new total, not by a
        // difference.
        currencyHeaderManager.GiveWayToNews();
        chatView.SetSympathyWithAnimation(progressManager.CurrentSympathyProgress);
    }

    private void ProgressManagerOnUnlockPhotoEvent(Photo photo) => UpdatePaidPhotoCounter();

    private void ProgressManagerOnPurchasePhotoEvent(Photo photo) => UpdatePaidPhotoCounter();

    private void UpdatePaidPhotoCounter() => chatView.SetPaidPhotoCounter(progressManager.GetLockedPhotosCount(Profile));

    /// <summary>Pays gifts to end the wait for the next chapter, and queues the player's opening line.</summary>
    private void ChatViewOnSkipDelayTapEvent()
    {
        // The wait can end while the panel or popup is still open; a tap after that must not cost
        // gifts.
        if (clock.Local() >= Progress.NextChapterUnlockDateTime)
            return;

        if (!progressManager.CanSpendCurrency(new CurrencyPrice(Currency.Gifts, progressManager.SkipDelayPrice)))
        {
            signalBus.Fire(new ShowShopPopupSignal { Currency = Currency.Gifts, Placement = ShopPlacements.skip_chapter_delay_purchase });
            return;
        }

        AnalyticsManager.SkipChapterDelayEvent(
            Profile, Progress.CurrentChapterIndex, progressManager.SkipDelayPrice, Progress.SkipPurchasedCount, "chat");
        // With message number 3 the key is loc_skip_chapter_message3. The saved text is translated
        // now, while the queued line keeps the key.
        var line = new CustomLocalizedMessage
        {
            LocalizationString = $"loc_skip_chapter_message{progressManager.SkipDelayMessageNumber}",
            Side = Message.PlayerSide,
        };
        progressManager.SaveMessageType("newChapter", Localization.Get(line.LocalizationString));
        Loop.EnqueueFirst(line);

        chatView.SendSkipExperience();
        progressManager.AddExperience(chatView.XpViewChapterSkip, delayed: false);
        if (progressManager.FindEventPoints(ExperienceSource.ChapterSkip) is { } points)
        {
            // Taken before AddCurrency, so the header's count can start from the balance without
            // these points. The animation is not awaited, and the points are booked without
            // waiting for it.
            var balance = progressManager.SpanOfEventPoints(points);
            frames.Run(() => chatView.CollectEventPointReward(balance));
            progressManager.AddCurrency(balance.Currency, points, ResourceTargetPlacement.skip_chapter_timeout, "",
                [Profile.BundleId, Profile.Gender, Profile.IsPaid ? 1 : 0, Progress.CurrentChapterIndex, Progress.SkipPurchasedCount]);
        }

        // Comes last: the analytics, message and rewards above read the price, message number and
        // skip count as they stand before the purchase.
        progressManager.PurchaseChapterSkip();
    }

    private void ChatViewOnGalleryButtonTapEvent()
    {
        signalBus.Fire(new ShowProfileGalleryPopupSignal { ProfileData = Profile, GameScene = GameScenes.Chat });
        AnalyticsManager.ShowGallery(Profile, GalleryOpenSource.glry_chat);
    }

    private void ChatViewOnProfileButtonTapEvent() =>
        signalBus.Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = Profile, GameScene = GameScenes.Chat });

    private void ChatViewOnWheelButtonTapEvent() => signalBus.Fire<ShowWheelPopupSignal>();

    private void ChatViewOnLanguageButtonTapEvent() => signalBus.Fire<ShowSelectBookLanguagePopupSignal>();
}
