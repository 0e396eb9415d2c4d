using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>What stands around the conversation, and what its buttons do.</summary>
public sealed partial class ChatManager
{
    public override void OnBackPressed() => frames.Run(ChatViewOnBackButtonTapEvent);

    private async Task ChatViewOnBackButtonTapEvent()
    {
        if (RequestClose)
            return;

        Loop.Current?.OnBackTap();
        Loop.Close();
        progressManager.SessionFinish(chapterFinished: false);
        progressManager.SaveAndClose();
        analyticsManager.ChatFb(ChatEventType.close, Profile, Progress.CurrentChapterIndex, _lastActionController?.ChatAction.UID ?? "");
        progressManager.IsDateNow = false;
        await gameSceneManager.UnloadScene(GameScenes.Chat);
    }

    private void UserOfflinePopupControllerOnShowMatchesEvent() => frames.Run(async () =>
    {
        await ChatViewOnBackButtonTapEvent();
        signalBus.Fire(new SwitchTabSignal { MenuTab = MenuTabs.Match });
    });

    private void InitChatView()
    {
        ShowBanner(load: true);
        chatView.SetAvatarSprite(progressManager.GetCurrentBookAvatarSprite());
        chatView.SetName(Localization.Get(Profile.ProfileName));
        chatView.PlayerAvatarView.SetPlayerAvatar(progressManager.PlayerAvatarSprite);
        chatView.PlayerAvatarView.SetPlayerInfo(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);
        ProgressManagerOnPhotoEvent(null);
        InitGiftsButtons();
        UpdateProfileStatus();
        UpdateVipTimer();
        chatView.InputView.HideAll(keepPlace: true);
    }

    /// <summary>Buttons are there when what they open exists, in the game and for this character.</summary>
    private void UpdateProfileStatus()
    {
        chatView.SetProfileStatus(progressManager.GetCurrentProfileStatus2());
        chatView.AllowProfile(signalBus.IsAnswered<ShowExtendedMatchProfileInfoPopupSignal>());
        chatView.ShowGalleryButton(signalBus.IsAnswered<ShowProfileGalleryPopupSignal>());
        chatView.ShowWheelButton(signalBus.IsAnswered<ShowWheelPopupSignal>());
        chatView.ShowVipButton(!Profile.IsGifts
            && (Profile.IsARDate ? signalBus.IsAnswered<ShowPurchaseArDatePopupSignal>() : signalBus.IsAnswered<ShowWaitDatePopupSignal>()));
        chatView.SetHighlightVipButtonState(Profile.IsARDate && IsRoomDateReached
            && Progress.NextArDateTime <= clock.Local() && !progressManager.GetCurrentProfileStatus());
        UnlockGifts();
    }

    private void PopupManagerOnFocusChangeEvent(bool focused)
    {
        if (RequestClose)
            return;

        if (!focused)
        {
            adsController.HideBanner();
            return;
        }

        CollectDelayedExp();
        ShowGiftsButtons();
        UpdateProfileStatus();
        frames.Run(ShowNewGifts);
        ShowBanner(load: false);
    }

    /// <summary>After a while of chatting an advert stands below the answers.</summary>
    private void ShowBanner(bool load)
    {
        if (gameDataManager is not { AdsBannerAvailable: true, AdsBannerPaidIgnoreAvailable: false }
            || PreferencesAnalytics.MinutesInSessionNow < gameDataManager.AdsBannerTimeToActivate)
        {
            return;
        }

        adsController.ShowBanner(load);
        chatView.ShowBanner(adsController.GetBannerHeight());
        dateView.ShowBanner(true);
    }

    private void ProgressManagerOnStartNewChapterEvent(int chapter)
    {
        progressManager.ResetCurrentSympathyProgress();
        InitSympathyBar(chapter);
        UpdateProfileStatus();
        CollectDelayedExp();
        frames.Run(PreloadBookAssets);
    }

    private void ProgressManagerOnSympathyValueChangedEvent(float gained) =>
        chatView.SetSympathyWithAnimation(progressManager.CurrentSympathyProgress);

    private void ProgressManagerOnPhotoEvent(Photo? photo) => chatView.SetPaidPhotoCounter(progressManager.GetLockedPhotosCount(Profile));

    /// <summary>The player cannot wait, and writes first. The record keeps the paid end of the wait.</summary>
    private void ChatViewOnSkipDelayTapEvent()
    {
        if (clock.Local() >= Progress.NextChapterUnlockDateTime)
            return;

        if (!progressManager.CanSpendCurrency(new CurrencyPrice(Currency.Gifts, progressManager.SkipDelayPrice)))
        {
            signalBus.Fire(new ShowShopPopupSignal { Currency = Currency.Gifts, Placement = ShopPlacements.skip_chapter_delay_purchase });
            return;
        }

        AnalyticsManager.SkipChapterDelayEvent(
            Profile, Progress.CurrentChapterIndex, progressManager.SkipDelayPrice, Progress.SkipPurchasedCount, "chat");
        var line = new CustomLocalizedMessage
        {
            LocalizationString = $"loc_skip_chapter_message{progressManager.SkipDelayMessageNumber}",
            Side = Message.PlayerSide,
        };
        progressManager.SaveMessageType("newChapter", Localization.Get(line.LocalizationString));
        Loop.EnqueueFirst(line);

        chatView.SendSkipExperience();
        progressManager.AddExperience(ExperienceSource.ChapterSkip, delayed: false);
        if (progressManager.FindEventPoints(ExperienceSource.ChapterSkip) is { } points)
        {
            var balance = progressManager.SpanOfEventPoints(points);
            frames.Run(() => chatView.CollectEventPointReward(balance));
            progressManager.AddCurrency(balance.Currency, points, ResourceTargetPlacement.skip_chapter_timeout, "",
                [Profile.BundleId, Profile.Gender, Profile.IsPaid ? 1 : 0, Progress.CurrentChapterIndex, Progress.SkipPurchasedCount]);
        }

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
