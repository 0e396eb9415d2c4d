/*
 * Keeps the Messages tab in step with the player's progress. BuildRows is the centre: opening the
 * tab, resuming or removing a chat, a new match, an event update and a loaded save lead to it, and
 * it refills the view from the matched profiles. It then starts FollowChapters, which sleeps until
 * the next chapter unlocks and redraws the status of the rows kept in _rows. Taps come back from
 * the view as events and are turned into signals, a call to the chat opener or a change of
 * progress.
 */
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Fills the list of chats and handles the buttons of its rows.</summary>
public sealed class MessagesTabController(
    MainScreenView mainScreenView,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    ChatOpener chatOpener,
    AssetBundleManager assetBundleManager,
    SignalBus signalBus,
    IFrames frames,
    IClock clock) : IInitializable, ILateDisposable
{
    private readonly MessagesTabView _view = mainScreenView.MessagesTab;
    /// <summary>
    /// The rows on screen with their progress records, so that ShowStatus can run again later
    /// without loading the records anew. BuildRows replaces the content together with the view's
    /// rows.
    /// </summary>
    private readonly List<(MessangerProfileView Chat, BookProgressData Record)> _rows = [];
    /// <summary>
    /// Besides guarding rebuilds, this is the stop condition of FollowChapters, which polls it
    /// while waiting.
    /// </summary>
    private bool _isTabOpen;
    /// <summary>
    /// True while a FollowChapters loop runs, so that repeated calls of BuildRows do not start a
    /// second loop.
    /// </summary>
    private bool _isWaitingForChapters;

    public void Initialize()
    {
        _view.TabActivateEvent += MessagesTabViewOnTabActivateEvent;
        _view.TabDeactivateEvent += MessagesTabViewOnTabDeactivateEvent;
        _view.ChatButtonTapEvent += MessagesTabViewOnChatButtonTapEvent;
        _view.GalleryButtonTapEvent += MessagesTabViewOnGalleryButtonTapEvent;
        _view.PauseButtonTapEvent += MessagesTabViewOnPauseButtonTapEvent;
        _view.GiftsGalleryButtonTapEvent += MessagesTabViewOnGiftsGalleryButtonTapEvent;
        _view.GiftsEventGalleryButtonTapEvent += MessagesTabViewOnGiftsEventGalleryButtonTapEvent;
        signalBus.Subscribe<LoadDataServer>(LoadData);
        signalBus.Subscribe<EventsUpdateStatusSignal>(UpdateTabEvent);
        progressManager.PurchasePhotoEvent += ProgressManagerOnPurchasePhotoEvent;
        progressManager.ProfileUnlockEvent += ProgressManagerOnProfileUnlockEvent;
    }

    public void LateDispose()
    {
        progressManager.PurchasePhotoEvent -= ProgressManagerOnPurchasePhotoEvent;
        progressManager.ProfileUnlockEvent -= ProgressManagerOnProfileUnlockEvent;
        // Ends the wait in FollowChapters, whose condition also tests this flag.
        _isTabOpen = false;
    }

    private void MessagesTabViewOnTabActivateEvent()
    {
        _isTabOpen = true;
        BuildRows();
    }

    private void MessagesTabViewOnTabDeactivateEvent() => _isTabOpen = false;

    private void BuildRows()
    {
        // Without matches there is nothing to list: the explanation is requested, the player is
        // sent to the Match tab, and the existing rows stay untouched.
        var profiles = progressManager.GetMatchedProfiles();
        if (profiles.Count == 0)
        {
            signalBus.Fire<ShowHowItWorksPopupSignal>();
            mainScreenView.ShowTab(MenuTabs.Match);
            return;
        }

        // Must come before the first AddChatElement: it hands the current rows back for reuse.
        // Without it the old rows would stay visible above the new ones.
        _view.DisableAllChats();
        _rows.Clear();
        // The last remaining chat cannot be removed, and neither can a paid one. With two matches,
        // one of them paid, only the unpaid row gets a remove button; with a single match no row
        // does.
        var canRemove = profiles.Count > 1 && (progressManager.FirstTutorialFinished || progressManager.HasRunOutOfCards);
        foreach (var profile in profiles)
            ShowChat(_view.AddChatElement(profile), profile, canRemove && !profile.IsPaid);
        // If the matches are all paid, no row could be removed, so the edit button is hidden even
        // when canRemove is true.
        _view.ShowEditButton(canRemove && profiles.Exists(static profile => !profile.IsPaid));
        // Started without waiting for it, because the loop may last as long as the tab is open.
        frames.Run(FollowChapters);
    }

    /// <summary>Updates the rows whenever a chapter unlocks while the tab is open.</summary>
    private async Task FollowChapters()
    {
        // The running loop reads _rows afresh on each round, so it also serves rows that were
        // built after it started.
        if (_isWaitingForChapters)
            return;

        _isWaitingForChapters = true;
        while (_isTabOpen && FindNextUnlockTime() is { } unlockTime)
        {
            // Wakes when the chapter is due or the tab closes. Closing leads to one last refresh
            // below, after which the loop condition fails.
            if (!await frames.Until(() => !_isTabOpen || clock.Local() >= unlockTime, mainScreenView.Lifetime.Token))
                return;

            foreach (var (chat, record) in _rows)
                ShowStatus(chat, record);
            // An unlocked chapter can change the number of active chats, so the count on the main
            // screen is renewed with the rows.
            mainScreenView.SetChatsCount(progressManager.GetActiveChatsCount());
        }

        _isWaitingForChapters = false;
    }

    /// <summary>
    /// Returns the earliest unlock time that is still ahead, or null if there is none. At 12:00,
    /// with rows at 11:00, 15:00 and 13:00, the result is 13:00. The comparison is strict so that a
    /// time just reached is not picked again. The cast to a nullable type makes an empty sequence
    /// give null instead of DateTime.MinValue, which would keep the loop running.
    /// </summary>
    private DateTime? FindNextUnlockTime()
    {
        var now = clock.Local();
        return _rows.Select(static row => row.Record.NextChapterUnlockDateTime).Where(time => time > now).Order().Cast<DateTime?>().FirstOrDefault();
    }

    /// <summary>
    /// Expects a row that AddChatElement has already bound to the profile. Rows are reused, so each
    /// property must be set here even when it is off; otherwise the previous character's state
    /// would show through.
    /// </summary>
    private void ShowChat(MessangerProfileView chat, ProfileData profile, bool canRemove)
    {
        chat.HasGallery = signalBus.IsAnswered<ShowProfileGalleryPopupSignal>();
        chat.SetPaidPhotoCounter(progressManager.GetLockedPhotosCount(profile));
        chat.SetName(Localization.Get(profile.ProfileName));
        chat.SetVip(profile.IsPaid);
        chat.ShowRemoveChatButton(canRemove);
        InitGiftsButton(chat, profile);
        InitGiftsEventButton(chat, profile);
        var record = progressManager.LoadOrCreateBookProgress(profile);
        chat.SetActiveChat(record.IsPauseChat);
        ShowStatus(chat, record);
        _rows.Add((chat, record));
        // The picture is loaded in the background, so the row appears at once and gets its picture
        // later.
        frames.Run(async () =>
        {
            var picture = await assetBundleManager.GetSprite(profile.ChatPic);

            // The row may have been reused meanwhile.
            if (chat.Profile == profile)
                chat.SetProfileImage(picture);
        });
    }

    /// <summary>
    /// Runs when a row is built and again after each unlock, so it must depend only on the record
    /// and the clock. DateTime.MinValue stands for no waiting time. With an unlock time of 14:00,
    /// at 13:00 the row is offline and shows the current message; at 14:00 it turns online with the
    /// next chapter's message in bold, provided that there is a next chapter and the chat is not
    /// paused.
    /// </summary>
    private void ShowStatus(MessangerProfileView chat, BookProgressData record)
    {
        var unlockTime = record.NextChapterUnlockDateTime;
        var isPlaying = unlockTime == DateTime.MinValue && !record.IsAheadOfBook;
        // A record ahead of its book with DateTime.MinValue is not playing but passes the time
        // test, so it counts as waiting if a next chapter exists and the chat is not paused.
        var isChapterWaiting = !isPlaying && unlockTime <= clock.Local() && record.HasNextChapter && !record.IsPauseChat;
        var message = isChapterWaiting ? record.GetNextChatMessage(record.SelectedLanguage) : record.GetCurrentChatMessage(record.SelectedLanguage);

        // A chat that was never opened has no preview line yet.
        var isUntouched = isPlaying && record.LastMessageId is null;
        chat.SetStatus(isPlaying || isChapterWaiting);
        chat.SetMessage(isUntouched ? Localization.Get("loc_messages_say_hello") : message, isChapterWaiting);
    }

    /// <summary>
    /// Also runs as the close callback of the gallery, so it has to recompute the whole button from
    /// progress and be repeatable.
    /// </summary>
    private void InitGiftsButton(MessangerProfileView chat, ProfileData profile)
    {
        var isShown = progressManager.HasGiftGallery(profile) && signalBus.IsAnswered<ShowGiftsGalleryPopupSignal>();
        chat.ShowGiftsButton(isShown);
        // Leaving here also keeps the progress flag set, so a row without the button does not use
        // it up.
        if (!isShown)
            return;

        var button = chat.PhotoGiftsButton;
        button.LockedText = Localization.Get("loc_gifts_locked", gameDataManager.ProfilesBalanceData.GiftsOpen);
        button.SettingsButton(progressManager.IsOpenGifts(profile), progressManager.IsOpenGiftsGallery(profile));

        // The flag holds back the step earned on the last date until a button shows it.
        progressManager.IsShowFullProgressGifts = false;
        button.SetProgressGifts(progressManager.CountCompletedGiftsPhoto(profile));
    }

    /// <summary>
    /// The event twin of InitGiftsButton. It has to run after it in ShowChat, because the row's
    /// gift strip is first set by the normal button and then extended by this one.
    /// </summary>
    private void InitGiftsEventButton(MessangerProfileView chat, ProfileData profile)
    {
        var isShown = profile.IsGiftsEvent && progressManager.IsShowGiftsEventButton && signalBus.IsAnswered<ShowGiftsGalleryPopupSignal>();
        chat.ShowGiftsEventButton(isShown, progressManager.IsShowGiftsEventTimer);
        if (!isShown)
            return;

        var button = chat.PhotoGiftsEventButton;
        button.LockedText = Localization.Get("loc_gifts_locked", gameDataManager.ProfilesBalanceData.GiftsOpen);
        button.SettingsButton(progressManager.IsStartEvents && progressManager.IsOpenGifts(profile), progressManager.IsOpenGiftsEventGallery(profile));
        progressManager.IsShowFullProgressGiftsEvent = false;
        button.SetProgressGifts(progressManager.CountCompletedGiftsEventPhoto(profile));
        if (progressManager.IsShowGiftsEventTimer)
            button.InitTimer(progressManager.TimeFinishEvents);
    }

    /// <summary>The list stays open below the gallery in which the photo was bought.</summary>
    private void ProgressManagerOnPurchasePhotoEvent(Photo photo)
    {
        // Every listed row is recounted from its own profile, so the owner of the photo need not
        // be looked up.
        foreach (var (chat, _) in _rows)
            chat.SetPaidPhotoCounter(progressManager.GetLockedPhotosCount(chat.Profile));
    }

    /// <summary>A daily reward can bring a new match while the list is open.</summary>
    private void ProgressManagerOnProfileUnlockEvent(ProfileData profile)
    {
        // A closed list can wait, because activating the tab builds the rows anyway.
        if (_isTabOpen)
            BuildRows();
    }

    private void LoadData(LoadDataServer signal)
    {
        // Not during onboarding: "How it works" would replace its popup.
        if (signal.IsUpdate && progressManager.FirstTutorialFinished)
            BuildRows();
    }

    private void UpdateTabEvent(EventsUpdateStatusSignal signal)
    {
        if (_isTabOpen)
            BuildRows();
    }

    /// <summary>
    /// A tap on a paused chat only resumes it and rebuilds the list; opening it takes another tap.
    /// </summary>
    private void MessagesTabViewOnChatButtonTapEvent(ProfileData profile, bool isPause)
    {
        if (!isPause)
        {
            frames.Run(() => chatOpener.OpenChat(profile));
            return;
        }

        progressManager.SetPauseStatusChat(profile, isPause: false);
        BuildRows();
    }

    private void MessagesTabViewOnGalleryButtonTapEvent(ProfileData profile)
    {
        signalBus.Fire(new ShowProfileGalleryPopupSignal { ProfileData = profile, GameScene = GameScenes.Menu });
        AnalyticsManager.ShowGallery(profile, GalleryOpenSource.glry_messages_tab);
    }

    private void MessagesTabViewOnGiftsGalleryButtonTapEvent(MessangerProfileView chat, ProfileData profile) =>
        OpenGiftsGallery(progressManager.IsOpenGifts(profile) && progressManager.HasGiftGallery(profile), chat.PhotoGiftsButton, new()
        {
            ProfileData = profile, CloseCallback = () => InitGiftsButton(chat, profile),
        });

    /// <summary>
    /// The unlock test repeats the one that InitGiftsEventButton passes to the button. Change both
    /// together, or the button's look and its tap will disagree.
    /// </summary>
    private void MessagesTabViewOnGiftsEventGalleryButtonTapEvent(MessangerProfileView chat, ProfileData profile) =>
        OpenGiftsGallery(progressManager.IsStartEvents && progressManager.IsOpenGifts(profile), chat.PhotoGiftsEventButton, new()
        {
            ProfileData = profile, IsNormal = false, CloseCallback = () => InitGiftsEventButton(chat, profile),
        });

    private void OpenGiftsGallery(bool isUnlocked, PhotoGiftsButton button, ShowGiftsGalleryPopupSignal signal)
    {
        if (!isUnlocked)
        {
            signalBus.Fire<ShowSympathyRequiredGiftPopupSignal>();
            return;
        }

        signalBus.Fire(signal);
        // Marks the button as opened right away; the close callback later sets it again from
        // progress.
        button.SettingsButton(isUnlock: true, isOpen: true);
    }

    private void MessagesTabViewOnPauseButtonTapEvent(ProfileData profile) =>
        signalBus.Fire(new ShowRemoveChatPopupSignal { ProfileData = profile, Callback = ClosePauseChatPopup });

    /// <summary>
    /// Receives the popup's answer. Both the list and the count depend on the removed chat, while a
    /// refusal changes nothing.
    /// </summary>
    private void ClosePauseChatPopup(bool removed)
    {
        if (!removed)
            return;

        BuildRows();
        mainScreenView.SetChatsCount(progressManager.GetActiveChatsCount());
    }
}
