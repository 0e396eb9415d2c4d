/*
 * Connects the chat's view, popups, progress and signals to the loop that plays the book, from the
 * scene's start to its disposal. Initialize attaches the handlers; the view's start event then
 * loads the saved chat, fills the screen and starts the conversation. A language switch, cloud
 * load or debug action goes through Reload, which stops the loop, may move the progress, and
 * repeats those steps. Waiting work runs through frames, so Reload and the experience payout check
 * RequestClose again after their awaits.
 */
using Kestrune.AuthoredAssets;
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Factory;
using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>
/// Runs the chat scene. It replays what the player has already read, queues the rest of the book and plays it with a <see cref="PlayLoop"/>.
/// </summary>
public sealed partial class ChatManager(
    ChatView chatView,
    DateView dateView,
    ChatActionControllerFactory chatActionControllerFactory,
    ProgressManager progressManager,
    GameSceneManager gameSceneManager,
    GameDataManager gameDataManager,
    PopupManager popupManager,
    CurrencyHeaderManager currencyHeaderManager,
    AssetBundleManager assetBundleManager,
    GameLanguages gameLanguages,
    StoryLanguage storyLanguage,
    UserOfflinePopupControllerV2 userOfflinePopupController,
    ChatActionScriptList chatActionScriptList,
    Pastimes pastimes,
    AnalyticsManager analyticsManager,
    IAdsController adsController,
    SignalBus signalBus,
    IFrames frames,
    IClock clock) : BaseChatSceneController(chatActionControllerFactory.Create, progressManager.FindSelectedVariant)
{
    /// <summary>
    /// While this is null, PreloadBookAssets has nothing to load and returns.
    /// </summary>
    private Book? _book;
    private Pastime _pastime;

    /// <summary>
    /// Throws instead of returning null, so code that can run without a match checks CurrentBook
    /// first, as the scene start and Reload do.
    /// </summary>
    private BookProgressData Progress =>
        progressManager.GetCurrentBookProgress() ?? throw new InvalidOperationException("The chat runs, but no book is open.");

    private ProfileData Profile =>
        progressManager.CurrentProfile ?? throw new InvalidOperationException("The chat runs, but no book is open.");

    /// <summary>
    /// Must run before the view's first frame, as SceneStartEvent is raised only once. Handlers on
    /// progressManager, popupManager and userOfflinePopupController are taken off again in
    /// LateDispose, so a new one there needs both halves.
    /// </summary>
    public override void Initialize()
    {
        chatView.SceneStartEvent += ChatViewOnSceneStartEvent;
        chatView.BackButtonTapEvent += OnBackPressed;
        dateView.BackTapEvent += OnBackPressed;
        chatView.SkipDelayTapEvent += ChatViewOnSkipDelayTapEvent;
        chatView.MatchesTapEvent += UserOfflinePopupControllerOnShowMatchesEvent;
        chatView.GalleryButtonTapEvent += ChatViewOnGalleryButtonTapEvent;
        chatView.ProfileButtonTapEvent += ChatViewOnProfileButtonTapEvent;
        chatView.GiftsButtonTapEvent += ChatViewGiftsButtonTapEvent;
        chatView.GiftsEventButtonTapEvent += ChatViewGiftsEventButtonTapEvent;
        chatView.WheelButtonTapEvent += ChatViewOnWheelButtonTapEvent;
        chatView.LanguageButtonTapEvent += ChatViewOnLanguageButtonTapEvent;
        chatView.VipButtonTapEvent += ChatViewOnVipButtonTapEvent;
        userOfflinePopupController.SkipDelayTapEvent += ChatViewOnSkipDelayTapEvent;
        userOfflinePopupController.ShowMatchesEvent += UserOfflinePopupControllerOnShowMatchesEvent;
        progressManager.SympathyValueChangedEvent += ProgressManagerOnSympathyValueChangedEvent;
        progressManager.UnlockPhotoEvent += ProgressManagerOnUnlockPhotoEvent;
        progressManager.PurchasePhotoEvent += ProgressManagerOnPurchasePhotoEvent;
        progressManager.StartNewChapterEvent += ProgressManagerOnStartNewChapterEvent;
        progressManager.BookArDateUpdateTimerEvent += ProgressManagerOnBookArDateUpdateTimerEvent;
        popupManager.FocusChangeEvent += PopupManagerOnFocusChangeEvent;
        signalBus.Subscribe<UpdateProfileStatusSignal>(_ => UpdateProfileStatus());
        signalBus.Subscribe<ShowUserOfflinePopupSignal>(UserGoneOfflineCheck);
        signalBus.Subscribe<EventsUpdateStatusSignal>(_ =>
        {
            InitGiftsEventButton();
            UpdateProfileStatus();
        });
        signalBus.Subscribe<ResetChatVipButtonStateSignal>(ResetChatVipButtonState);
        signalBus.Subscribe<SwitchBookLanguageSignal>(SwitchBookLanguage);
        signalBus.Subscribe<LoadDataServer>(LoadData);
        signalBus.Subscribe<DebugMenuActionSignal>(ChatDebugMenuAction);
        currencyHeaderManager.ScreenPlayerView = chatView.PlayerAvatarView;
        gameSceneManager.AddSceneController(this);
    }

    public override void LateDispose()
    {
        userOfflinePopupController.SkipDelayTapEvent -= ChatViewOnSkipDelayTapEvent;
        userOfflinePopupController.ShowMatchesEvent -= UserOfflinePopupControllerOnShowMatchesEvent;
        progressManager.SympathyValueChangedEvent -= ProgressManagerOnSympathyValueChangedEvent;
        progressManager.UnlockPhotoEvent -= ProgressManagerOnUnlockPhotoEvent;
        progressManager.PurchasePhotoEvent -= ProgressManagerOnPurchasePhotoEvent;
        progressManager.StartNewChapterEvent -= ProgressManagerOnStartNewChapterEvent;
        progressManager.BookArDateUpdateTimerEvent -= ProgressManagerOnBookArDateUpdateTimerEvent;
        popupManager.FocusChangeEvent -= PopupManagerOnFocusChangeEvent;
        adsController.HideBanner();

        currencyHeaderManager.ScreenPlayerView = null;

        // The loop is closed first, so that it does not play on while the controllers are
        // disposed.
        Loop.Close();
        DisposeControllers();
        storyLanguage.Restore();
    }

    private void ChatViewOnSceneStartEvent()
    {
        // Without a book, Profile and Progress would throw in the steps below.
        if (progressManager.CurrentBook is null)
            return;

        LoadSavedChat();
        InitChatView();
        StartConversation();
        frames.Run(PreloadBookAssets);
        CollectDelayedExp();
        progressManager.UpdateChatPersonPosition();
        // Reads the queue after StartConversation: the UID is that of the first action still
        // waiting, or empty when there is none.
        analyticsManager.ChatFb(ChatEventType.open, Profile, Progress.CurrentChapterIndex, Loop.Queue.FirstOrDefault()?.UID ?? "");
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_start_chat);
    }

    private void SwitchBookLanguage(SwitchBookLanguageSignal signal) => frames.Run(() => Reload());

    private void LoadData(LoadDataServer signal)
    {
        if (signal.IsUpdate)
            frames.Run(() => Reload());
    }

    /// <summary>Rebuilds the conversation after a language change, a cloud load or a debug jump.</summary>
    private async Task Reload(Func<Task>? move = null)
    {
        // Awaited before anything is replaced, so that the old queue does not play into the new
        // one. A move then changes the progress while the loop is stopped.
        await Loop.Stop();
        if (move is not null && !RequestClose)
        {
            await move();

            // Another reload may have filled the queue meanwhile.
            await Loop.Stop();
        }

        // The awaits above give the player time to leave; a closing chat is not built up again.
        if (RequestClose)
            return;

        // The loaded save has no match with this character.
        if (progressManager.CurrentBook is null)
        {
            // Leaves out the saving and reporting of a back tap, since Profile and Progress have
            // no book to read from.
            Loop.Close();
            await gameSceneManager.UnloadScene(GameScenes.Chat);
            return;
        }

        // The controllers are found through the list, so they are disposed before RemoveAll
        // empties it.
        DisposeControllers();
        chatView.ChatAdapter.RemoveAll();
        LoadSavedChat();

        // The player never left the chat, and has seen that the character is offline.
        if (Loop.Queue.FirstOrDefault() is ChapterEnd end)
            end.HideOfflinePopup = true;
        InitChatView();
        StartConversation();
        frames.Run(PreloadBookAssets);
    }

    private void ChatDebugMenuAction(DebugMenuActionSignal signal)
    {
        // Compares enum values, so the order of DebugMenuActions matters: values up to and
        // including SetPenultMessageChapter rebuild the chat, except SkipDate. An action placed
        // after it is ignored here.
        if (signal.DebugMenuAction is <= DebugMenuActions.SetPenultMessageChapter and not DebugMenuActions.SkipDate)
            frames.Run(() => DebugReloadBook(signal.DebugMenuAction));
    }

    private Task DebugReloadBook(DebugMenuActions action)
    {
        // SkipChapterEnd leaves the session open; the other actions end it as unfinished before
        // the progress moves.
        if (action != DebugMenuActions.SkipChapterEnd)
            progressManager.SessionFinish(chapterFinished: false);
        return Reload(() => progressManager.DebugAction(action));
    }

    private void DisposeControllers()
    {
        foreach (var controller in chatView.ChatAdapter.Items)
            controller.LateDispose();
    }

    /// <summary>Downloads the next chapter's pictures in the background.</summary>
    private async Task PreloadBookAssets()
    {
        // A preload of this book that is already under way is left to run, and no second one
        // starts.
        if (_book is not { } book || assetBundleManager.PreloadBundlesInProgress(book.BookName))
            return;

        // At chapter index 3 this asks for 5.
        var bundles = book.GetChaptersBundlesId(Progress.CurrentChapterIndex + 2);
        // The special photos join from unlocked index 2 on; at 0 and 1 they are left out.
        if (Progress.UnlockedChapterIndex > 1)
            bundles.AddRange(book.GetSpecialPhotoBundlesId());
        // A size of zero means that nothing is left to download.
        if (await assetBundleManager.GetDownloadSizeAsync(bundles) > 0)
            await assetBundleManager.PreloadBundles(book.BookName, bundles);
    }

    /// <summary>Pays out the experience that popups have banked, once they have closed.</summary>
    private void CollectDelayedExp() => frames.Run(async () =>
    {
        // The wait is tied to the view's lifetime, and RequestClose is checked after it because
        // the player may have started to leave meanwhile.
        if (await popupManager.WaitForTurn(chatView.Lifetime.Token) && !RequestClose)
            progressManager.InitDelayedXp(chatView.XpViewDelayedXp);
    });
}
