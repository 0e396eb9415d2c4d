using Kestrune.Views.Tabs;

namespace Kestrune.Views;

/// <summary>The menu: the pages, the tab bar that switches them and the buttons of the header.</summary>
public sealed class MainScreenView : Container
{
    private readonly AssetBundleManager _assets;
    private readonly IReadOnlyList<MainScreenPage> _pages;
    private readonly MainScreenHeader _header;
    private readonly Container _curtain;
    private MainScreenPage? _openPage;
    private MainScreenPage? _lastPage;

    public event Action? StartEvent;

    /// <summary>The league is about to open.</summary>
    public event Action? ClickLeagueEvent;

    public event Action? ClickShopEvent;

    public event Action? ClickWheelEvent;

    public event Action? ClickRandevuEvent;

    public event Action? TabActivateEvent;

    public event Action? TabDeactivateEvent;

    public MainScreenView(IEnumerable<PageBinding> pages, BootPicture bootPicture, AssetBundleManager assets)
    {
        Name = nameof(MainScreenView);
        Width = Length.Fill;
        Height = Length.Fill;

        _assets = assets;
        _pages = [.. ChoosePages(pages).Select(static page => new MainScreenPage(page.Tab, page.Icon, page.GetView()))];

        Children =
        [
            .. _pages.Select(static page => page.View),
            new SafeArea { Children = [_header = new MainScreenHeader()] },
            new TabBar { Tabs = [.. _pages.Select(static page => page.Button)] },

            HandTutorialOverlayView = new HandTutorialOverlayView(),

            // The boot picture stays until the first page is ready. A new player's first popups open in front of it.
            _curtain = new Container { Width = Length.Fill, Height = Length.Fill, Solid = true, Children = [bootPicture.CreateMenuCover()] },
        ];

        foreach (var page in _pages)
            page.Button.ClickEvent += () => ShowTab(page.Tab);
        _header.Shop.ClickEvent += ShowBank;
        _header.JuiceBar.ClickEvent += OnClickRandevuEvent;
        _header.Wheel.ClickEvent += ShowWheel;
    }

    public HandTutorialOverlayView HandTutorialOverlayView { get; }

    public ProfileTabView ProfileTab => GetPage<ProfileTabView>();

    public VorrinTabView VorrinTab => GetPage<VorrinTabView>();

    /// <summary>The swipe deck, which exists only when its feature is switched on.</summary>
    public MatchTabView MatchTab => GetPage<MatchTabView>();

    public MessagesTabView MessagesTab => GetPage<MessagesTabView>();

    public GalleryTabView GalleryTabView => GetPage<GalleryTabView>();

    public TournamentTabView TournamentTab => GetPage<TournamentTabView>();

    /// <summary>The page of this class or interface.</summary>
    public TView GetPage<TView>() where TView : class =>
        _pages.Select(static page => page.View).OfType<TView>().FirstOrDefault()
        ?? throw new InvalidOperationException($"{typeof(TView).Name} is not bound or has been replaced: remove the bindings of its controllers too.");

    /// <summary>The page behind a tab; null when no feature has bound one.</summary>
    public BaseTabView? FindPage(MenuTabs menuTab) => Find(menuTab)?.View;

    /// <summary>For a feature that decorates its own button.</summary>
    public TabButton? FindButton(MenuTabs menuTab) => Find(menuTab)?.Button;

    /// <summary>Changes nothing for the open page, and for a page that does not exist.</summary>
    public void ShowTab(MenuTabs menuTab)
    {
        if (Find(menuTab) is not { } page || page == _openPage)
            return;

        if (menuTab == MenuTabs.League)
            ShowTabTournament(page);
        else
            ShowTab(page);
    }

    /// <summary>The page shown last, also while a chat covers it.</summary>
    public MenuTabs GetMenuTabs() => GetMenuTabs(_lastPage?.View);

    /// <summary>The tab of a page; the Profile tab for none.</summary>
    public MenuTabs GetMenuTabs(BaseTabView? view) => _pages.FirstOrDefault(page => page.View == view)?.Tab ?? MenuTabs.Profile;

    /// <summary>Closes the page while another scene covers the menu.</summary>
    public void DeactivateCurrentTab()
    {
        if (_openPage is null)
            return;

        Leave();
        OnTabDeactivateEvent();
    }

    /// <summary>Reopens the page that <see cref="DeactivateCurrentTab"/> has closed.</summary>
    public void UpdateCurrentTab()
    {
        if (_lastPage is not null)
            ShowTab(_lastPage.Tab);
    }

    /// <inheritdoc cref="UpdateCurrentTab"/>
    public void ShowPreviousTab() => UpdateCurrentTab();

    public void RefreshTab() => _openPage?.View.TabRefresh();

    /// <inheritdoc cref="BaseTabView.InnerPage"/>
    public Node? InnerPage => _openPage?.View.InnerPage;

    /// <summary>Offers the back key to the open page. True if it was used.</summary>
    public bool HandleBack() => _openPage?.View.HandleBack() ?? false;

    public void ShowBank() => ClickShopEvent?.Invoke();

    public void ShowWheel() => ClickWheelEvent?.Invoke();

    /// <summary>For a tab that a feature has added. Does nothing for a tab without a page.</summary>
    public void SetBadge(MenuTabs menuTab, int count, bool isMarked)
    {
        if (FindButton(menuTab) is { } button)
            (button.Count, button.Marked) = (count, isMarked);
    }

    public void SetChatsCount(int count) => FindButton(MenuTabs.Messages)!.Count = count;

    public void SetActiveAlertProfile(bool active) => FindButton(MenuTabs.Profile)!.Marked = active;

    public void SetActiveAlertMatches(bool active) => FindButton(MenuTabs.Match)!.Marked = active;

    /// <param name="count">The free gifts that wait in the shop; 0 hides the badge.</param>
    public void SetActiveAlertShop(int count) => _header.Shop.Count = count;

    /// <param name="count">0 hides the badge.</param>
    public void SetActiveAlertWheel(int count) => _header.Wheel.Count = count;

    public void ShowHeaderButtons(bool visible) => _header.Active = visible;

    /// <summary>Dims the boot picture, so that it does not flash up between two of a new player's popups.</summary>
    public void VeilCurtain()
    {
        if (_curtain.Disposed)
            return;

        var veil = new PopupVeil { Alpha = 0 };
        _curtain.Add(veil);
        veil.FadeTo(1, Motion.Tab);
    }

    /// <summary>Hides the buttons of features that are not bound.</summary>
    public void SetHeaderButtons(bool shop, bool juiceBar, bool wheel) =>
        (_header.Shop.Active, _header.JuiceBar.Active, _header.Wheel.Active) = (shop, juiceBar, wheel);

    protected override void OnStart() => OnStartEvent();

    /// <summary>In the order of the tabs. The last page that was bound to a tab replaces the others.</summary>
    private static List<PageBinding> ChoosePages(IEnumerable<PageBinding> pages)
    {
        List<PageBinding> chosen = [];
        foreach (var page in pages)
        {
            chosen.RemoveAll(earlier => earlier.Tab == page.Tab);
            chosen.Add(page);
        }

        chosen.Sort(static (one, other) => one.Tab - other.Tab);
        return chosen;
    }

    private MainScreenPage? Find(MenuTabs menuTab) => _pages.FirstOrDefault(page => page.Tab == menuTab);

    private void ShowTabTournament(MainScreenPage page)
    {
        ClickLeagueEvent?.Invoke();
        ShowTab(page);
    }

    private void ShowTab(MainScreenPage page)
    {
        if (_lastPage is null)
            Stage!.Frames.Run(RaiseCurtain);
        Leave();
        _openPage = _lastPage = page;
        page.Button.Open = true;
        page.View.Active = true;
        page.View.Activate();

        // An empty page switches to another one from within Activate.
        if (_openPage != page)
            return;

        OnTabActivateEvent();
        AnalyticsManager.MainScrrenClickButtonEvent(page.Tab);
    }

    /// <summary>Fades the boot picture out once the first page's pictures have loaded.</summary>
    private async Task RaiseCurtain()
    {
        _curtain.TakesTaps = false;
        var frames = Stage!.Frames;
        if (!await frames.Until(() => !_assets.IsLoading, Lifetime.Token))
            return;

        // Almost opaque: the page's slow first paint happens now, before the fade starts.
        _curtain.Alpha = 0.99f;
        await frames.Next();
        if (await _curtain.FadeTo(0, Motion.Scene))
            _curtain.Dispose();
    }

    private void Leave()
    {
        if (_openPage is not { } page)
            return;

        _openPage = null;
        page.View.Deactivate();
        page.View.Active = false;
        page.Button.Open = false;
    }

    private void OnStartEvent() => StartEvent?.Invoke();

    private void OnTabActivateEvent() => TabActivateEvent?.Invoke();

    private void OnTabDeactivateEvent() => TabDeactivateEvent?.Invoke();

    private void OnClickRandevuEvent() => ClickRandevuEvent?.Invoke();
}
