/*
 * Puts a tab on the stage that opens the debug menu, and builds the menu's groups of keys. Tick
 * decides whether the tab shows, and Open makes a fresh popup whose keys take their state from the
 * current scene and book. Keys made by ActionKey close the menu and send a DebugMenuActionSignal,
 * which Initialize has routed to the game data manager. The other keys call a manager or the tool
 * launcher directly.
 */
using static Kestrune.DebugTools.DebugMenuViewPopup;

namespace Kestrune.DebugTools;

/// <summary>Keeps the menu's tab on the screen and fills the menu. A key is red if it loses progress, and disabled while it would have no effect.</summary>
internal sealed class DebugMenu(
    Stage stage,
    PopupManager popupManager,
    GameSceneManager gameSceneManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    DebugPopupController debugPopupController,
    ToolLauncher tools,
    SignalBus signalBus,
    IFrames frames) : IInitializable, ITickable
{
    private readonly Button _tab = BugBadge.CreateTab();
    /// <summary>
    /// Lives on the stage and not in the popup, so it stays visible after the menu has closed.
    /// </summary>
    private readonly FrameCounterView _frameCounter = new() { Active = false };
    /// <summary>
    /// Remembers what the switch shows, since the popup and its switch are built anew at each
    /// opening. The typing speed itself is changed through the signal.
    /// </summary>
    private bool _isTypingFast;

    private GameScenes Scene => gameSceneManager.GetCurrentScene();

    /// <summary>
    /// False also when no book is open, because the pattern needs an object. The debug book and
    /// books of the dates type are left out, so the keys that depend on this stay disabled for
    /// them.
    /// </summary>
    private bool HasStory => progressManager.CurrentBook is { BookName: not ProgressManager.DebugBookId, Type: not Book.DatesBookType };

    public void Initialize()
    {
        signalBus.Subscribe<DebugMenuActionSignal>(gameDataManager.DebugCallback);
        _tab.ClickEvent += Open;
        stage.Header.Add(_tab);
        stage.Curtain.Add(_frameCounter);
    }

    /// <summary>
    /// Worked out again on each tick, so the tab follows changes of scene and popup without
    /// listening for them.
    /// </summary>
    public void Tick() => _tab.Active = Scene != GameScenes.Other && !popupManager.IsPopupOpened;

    private void Open()
    {
        // Stops if a popup is already open or if OpenWindow gives no view, so the groups are built
        // only for a menu that is there.
        if (popupManager.IsPopupOpened || popupManager.OpenWindow<DebugMenuViewPopup>() is not { } view)
            return;

        // Each group reads the scene and the book now. The keys do not follow later changes until
        // the menu is opened again.
        view.ShowGroups(ChatGroup(view), DateGroup(view), PlayerGroup(), TestGroup(view), ToolGroup());
    }

    private Column ChatGroup(DebugMenuViewPopup view)
    {
        // Both conditions are needed for the signal keys. With a story open but the menu scene
        // showing, those five are disabled, while "Break progress" asks only for HasStory and
        // stays enabled.
        var isOpen = Scene == GameScenes.Chat && HasStory;
        return Group("Open chat",
            DebugKey.Grid(3,
                ActionKey(view, "Skip chapter", DebugMenuActions.SkipChapter, isOpen),
                ActionKey(view, "To chapter end", DebugMenuActions.SkipChapterEnd, isOpen),
                ActionKey(view, "To the line before the end", DebugMenuActions.SetPenultMessageChapter, isOpen),
                ActionKey(view, "Reset chapter", DebugMenuActions.ResetChapter, isOpen, Colors.Red),
                ActionKey(view, "Reset book", DebugMenuActions.ResetBook, isOpen, Colors.Red),
                new DebugKey("Break progress", progressManager.DebugBreakProgress) { Ink = Colors.Red, Enabled = HasStory }),
            SwitchRow("Fast typing", _isTypingFast, () =>
            {
                // The signal does not carry the new state, so this flag has to flip exactly once
                // for each signal sent. The menu stays open here, unlike with the keys above.
                _isTypingFast = !_isTypingFast;
                Fire(DebugMenuActions.SpeedTyping);
            }));
    }

    private Column DateGroup(DebugMenuViewPopup view)
    {
        // HasStory plays no part here, so a book of the dates type is not ruled out.
        var isOnDate = Scene == GameScenes.Chat && progressManager.IsDateNow;
        return Group("Date", DebugKey.Grid(2,
            ActionKey(view, "Skip date", DebugMenuActions.SkipDate, isOnDate),
            ActionKey(view, "Reset date", DebugMenuActions.ResetDate, isOnDate, Colors.Red)));
    }

    private Column PlayerGroup() => Group("Player", DebugKey.Grid(3,
        new DebugKey("+20 tickets", progressManager.DebugMenuAddTickets),
        new DebugKey("One point before level up", progressManager.DebugAddExp),
        new DebugKey("Log the ids", progressManager.DebugLogUserId),
        new DebugKey("Reset photos", progressManager.ResetPhotosDebug) { Ink = Colors.Red },
        new DebugKey("Zero balances", progressManager.SetCurrencyZeroDebug) { Ink = Colors.Red },
        new DebugKey("Show the log", tools.OpenLog)));

    private Column TestGroup(DebugMenuViewPopup view)
    {
        // A harness replaces the open book, which is safe only in the menu scene.
        var isInMenu = Scene == GameScenes.Menu;
        // The two harness keys depend on the scene, but "League reward" depends on whether its
        // signal is answered. Asynchronous work is started through frames.Run, because a key takes
        // a plain Action.
        return Group("Tests", DebugKey.Grid(3,
            new DebugKey("Test chat", () => frames.Run(() => tools.OpenHarness(view, isDate: false))) { Enabled = isInMenu },
            new DebugKey("Test date", () => frames.Run(() => tools.OpenHarness(view, isDate: true))) { Enabled = isInMenu },
            new DebugKey("League reward", debugPopupController.CallPopup) { Enabled = signalBus.IsAnswered<ShowRewardsPopupSignal>() },
            new DebugKey("Download", () => frames.Run(debugPopupController.LoadAssets)),
            new DebugKey("Download, frame by frame", () => frames.Run(debugPopupController.DownloadCoroutine)),
            DebugPopupController.CreateXpBadge()));
    }

    /// <summary>
    /// The frame counter's own Active is the switch's state, so no separate flag is needed as for
    /// fast typing.
    /// </summary>
    private Column ToolGroup() => Group("Components and prototypes",
        DebugKey.Grid(3,
            new DebugKey("Test deck", tools.OpenDeckTest) { Ink = Colors.Red, Enabled = Scene == GameScenes.Menu },
            new DebugKey("Test gallery", tools.OpenGalleryTest),
            new DebugKey("Photo prices", @test.TestDownload),
            new DebugKey("Flat spinner", () => tools.OpenPage<VorrinPrototype>("Flat spinner")),
            new DebugKey("3D spinner", () => tools.OpenPage<RouletteGamePrototype>("3D spinner"))),
        SwitchRow("Frame counter", _frameCounter.Active, () => _frameCounter.Active = !_frameCounter.Active));

    /// <summary>
    /// A colour cannot be a constant default value, so null stands for the ordinary ink. Ink is set
    /// before Enabled, so that the disabled look wins.
    /// </summary>
    private DebugKey ActionKey(DebugMenuViewPopup view, string caption, DebugMenuActions action, bool isAnswered, SKColor? ink = null) =>
        new(caption, () =>
        {
            // The menu is told to close before the signal goes out, so that the action does not
            // start under an open menu.
            view.Close();
            Fire(action);
        })
        { Ink = ink ?? Colors.Ink, Enabled = isAnswered };

    private void Fire(DebugMenuActions action) => signalBus.Fire(new DebugMenuActionSignal { DebugMenuAction = action });
}
