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
        _pages =
        [
            .. pages.GroupBy(static page => page.Tab).Select(static candidates => candidates.Last()).OrderBy(static page => page.Tab)
                .Select(static page => new MainScreenPage(page.Tab, page.Icon, page.GetView())),
        ];

        Children =
        [
            .. _pages.Select(static page => page.View),
            new SafeArea { Children = [_header = new MainScreenHeader()] },
            new TabBar { Tabs = [.. _pages.Select(static page => page.Button)] },

            HandTutorialOverlayView = new HandTutorialOverlayView(),

            // The first screen stays until there is a page to see. A new player answers the first questions in front of it.
            _curtain = new Container { Width = Length.Fill, Height = Length.Fill, Solid = true, Children = [bootPicture.Copy()] },
        ];

        foreach (var page in _pages)
            page.Button.ClickEvent += () => Open(page);
        _header.Shop.ClickEvent += ShowBank;
        _header.JuiceBar.ClickEvent += () => ClickRandevuEvent?.Invoke();
        _header.Wheel.ClickEvent += ShowWheel;
    }

    public HandTutorialOverlayView HandTutorialOverlayView { get; }

    public ProfileTabView ProfileTab => GetPage<ProfileTabView>();

    public VorrinTabView VorrinTab => GetPage<VorrinTabView>();

    public MessagesTabView MessagesTab => GetPage<MessagesTabView>();

    /// <summary>The page of this class or interface.</summary>
    public TView GetPage<TView>() where TView : class =>
        _pages.Select(static page => page.View).OfType<TView>().FirstOrDefault()
        ?? throw new InvalidOperationException($"{typeof(TView).Name} has been replaced: remove the bindings of its controllers too.");

    /// <summary>The page behind a tab; null when no feature has bound one.</summary>
    public BaseTabView? FindPage(MenuTabs menuTab) => Find(menuTab)?.View;

    /// <summary>For a feature that decorates its own button.</summary>
    public TabButton? FindButton(MenuTabs menuTab) => Find(menuTab)?.Button;

    /// <summary>Changes nothing for the open page, and for a page that does not exist.</summary>
    public void ShowTab(MenuTabs menuTab)
    {
        if (Find(menuTab) is { } page)
            Open(page);
    }

    /// <summary>The page shown last, also while a chat covers it.</summary>
    public MenuTabs GetMenuTabs() => _lastPage?.Tab ?? MenuTabs.Profile;

    /// <summary>Closes the page while another scene covers the menu.</summary>
    public void DeactivateCurrentTab()
    {
        if (_openPage is null)
            return;

        Leave();
        TabDeactivateEvent?.Invoke();
    }

    /// <summary>Opens again what <see cref="DeactivateCurrentTab"/> has closed.</summary>
    public void UpdateCurrentTab()
    {
        if (_lastPage is not null)
            Open(_lastPage);
    }

    public void RefreshTab() => _openPage?.View.TabRefresh();

    /// <summary>Offers the back key to the open page. True if it was used.</summary>
    public bool HandleBack() => _openPage?.View.HandleBack() ?? false;

    public void ShowBank() => ClickShopEvent?.Invoke();

    public void ShowWheel() => ClickWheelEvent?.Invoke();

    /// <summary>Does nothing for a tab without a page. The header's buttons show only the count.</summary>
    public void SetBadge(MenuTabs button, int count, bool isMarked)
    {
        if (button == MenuTabs.Bank)
            SetActiveAlertShop(count);
        else if (button == MenuTabs.Wheel)
            _header.Wheel.Count = count;
        else if (Find(button) is { } page)
            (page.Button.Count, page.Button.Marked) = (count, isMarked);
    }

    public void SetChatsCount(int count) => SetCount(MenuTabs.Messages, count);

    public void SetActiveAlertProfile(bool active) => Find(MenuTabs.Profile)!.Button.Marked = active;

    /// <summary>There is something new to meet.</summary>
    public void SetActiveAlertMatches(bool active) => Find(MenuTabs.Match)!.Button.Marked = active;

    /// <summary>How many free gifts wait in the shop.</summary>
    public void SetActiveAlertShop(int count) => _header.Shop.Count = count;

    public void ShowHeaderButtons(bool visible) => _header.Active = visible;

    /// <summary>The first screen steps back, so that it does not flash up between two questions to a new player.</summary>
    public void VeilCurtain()
    {
        if (_curtain.Disposed)
            return;

        var veil = new PopupVeil { Alpha = 0 };
        _curtain.Add(veil);
        veil.FadeTo(1, Motion.Tab);
    }

    /// <summary>Only what can be opened has a button.</summary>
    public void SetHeaderButtons(bool shop, bool juiceBar, bool wheel) =>
        (_header.Shop.Active, _header.JuiceBar.Active, _header.Wheel.Active) = (shop, juiceBar, wheel);

    protected override void OnStart() => StartEvent?.Invoke();

    private MainScreenPage? Find(MenuTabs menuTab) => _pages.FirstOrDefault(page => page.Tab == menuTab);

    private void SetCount(MenuTabs menuTab, int count) => Find(menuTab)!.Button.Count = count;

    private void Open(MainScreenPage page)
    {
        if (page == _openPage)
            return;

        if (_lastPage is null)
            Stage!.Frames.Run(RaiseCurtain);
        if (page.Tab == MenuTabs.League)
            ClickLeagueEvent?.Invoke();
        Leave();
        _openPage = _lastPage = page;
        page.Button.Open = true;
        page.View.Active = true;
        page.View.Activate();

        // A page that has nothing to show leads on to another one at once.
        if (_openPage != page)
            return;

        TabActivateEvent?.Invoke();
        AnalyticsManager.MainScrrenClickButtonEvent(page.Tab);
    }

    /// <summary>When the page has its pictures.</summary>
    private async Task RaiseCurtain()
    {
        _curtain.TakesTaps = false;
        var frames = Stage!.Frames;
        if (!await frames.Until(() => !_assets.IsLoading, Lifetime.Token))
            return;

        // The page is painted for the first time, which takes a moment: nobody sees that if nothing moves yet.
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
}
