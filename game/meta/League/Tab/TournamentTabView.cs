/*
 * Builds the League page once in the constructor and afterwards only fills it: InitTab sets the
 * banner, InitPlayers the table and InitTimerWindow the countdown. Taps, scrolling and the end of
 * the countdown rise from the child controls and leave as this view's events. The controller
 * answers through the other methods, for example a PrizeTapEvent with ShowPrize for the same
 * place. Table rows come from a pool that the caller passes in and go back to it through
 * ReleaseCards.
 */
namespace Kestrune.Views.Tabs;

/// <summary>The League page: the tier's banner with the week's countdown, above the table.</summary>
public sealed partial class TournamentTabView : BaseTabView
{
    private static readonly TextStyle OnBanner = TextStyle.Small.In(SKColors.White);

    private readonly LeagueBanner _banner;
    private readonly Picture _iconLeague = new() { Width = 88, Height = 88 };
    private readonly Label _nameText = new() { Style = TextStyle.Title.In(SKColors.White), Width = Length.Fill, MaxLines = 1, MinScale = 0.7f };
    private readonly TimerView _timerWindow = new() { Style = OnBanner, Separator = " ", MaxLines = 1 };
    private readonly Label _goalText = new() { Style = OnBanner, Width = Length.Fill, MaxLines = 1, MinScale = 0.8f };
    private readonly LeagueTableView _table = new(isResult: false);
    /// <summary>
    /// After InitPlayers exactly one of this row and _emptyText is active.
    /// </summary>
    private readonly Row _countdown;
    private readonly Label _emptyText;

    public event Action? DescriptionLeagueTapEvent;

    public event Action? DescriptionPointsTapEvent;

    /// <summary>The argument is the tapped place.</summary>
    public event Action<int>? PrizeTapEvent;

    /// <summary>
    /// Passes on the table's scroll events; the controller uses them to hide an open prize.
    /// </summary>
    public event Action? Scrolling;

    /// <summary>The countdown has run out while the page was open.</summary>
    public event Action? TimerEndEvent;

    public TournamentTabView()
    {
        var descriptionLeagueButton = new Button
        {
            Name = "About the league", Width = Sizes.Touch, Height = Sizes.Touch, Anchor = Anchor.TopRight,
            Children = [new Icon(Icons.Info) { Color = SKColors.White, Anchor = Anchor.Center }],
        };
        var descriptionPointsButton = new Button
        {
            Name = "About points", Height = 36, Anchor = Anchor.Right, Margin = new(Sizes.PageMargin + 10, 0),
            Children =
            [
                new Row
                {
                    Height = Length.Fill, Align = Align.Center, Spacing = 6,
                    Children =
                    [
                        new Label { Text = Localization.Get("loc_league_points"), Style = TextStyle.Small.In(Colors.InkSoft), MaxLines = 1 },
                        new Icon(Icons.Info) { Color = Colors.Rose, Width = 20, Height = 20 },
                    ],
                },
            ],
        };
        _countdown = new Row
        {
            Spacing = 4, Align = Align.Center,
            Children =
            [
                new Icon(Icons.Clock) { Color = SKColors.White, Width = 16, Height = 16 },
                new Label { Text = Localization.Get("loc_league_ends"), Style = OnBanner, MaxLines = 1 },
                _timerWindow,
            ],
        };
        // Leaves 30 free on the right, where the info button sits in the banner's top corner.
        _nameText.Margin = new(0, 0, 30, 0);
        var summary = new Row
        {
            Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(16, 0, 12, 0),
            Children = [_iconLeague, new Column { Width = Length.Fill, Spacing = 2, Children = [_nameText, _countdown, _goalText] }],
        };
        Header = _banner = new LeagueBanner(Sizes.CardCorner, summary) { Height = 108, Margin = new(Sizes.PageMargin, 0) };
        // Added to the banner itself and not to the summary row, so that it is anchored to the
        // corner and takes no width from the row.
        _banner.Add(descriptionLeagueButton);
        _emptyText = new Label
        {
            Text = Localization.Get("loc_league_empty"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center,
            Width = Length.Fill, Anchor = Anchor.Center, Margin = new(48, 0),
        };
        // The paddings keep the column clear of the page header above and the tab bar below, with
        // extra gaps of 12 and 6.
        var page = new Column
        {
            Width = Length.Fill, Height = Length.Fill, Padding = new(0, Sizes.HeaderTop + Sizes.Header + 12, 0, Sizes.TabBar + 6),
            Children = [_banner, new Container { Width = Length.Fill, Height = 36, Children = [descriptionPointsButton] }, _table],
        };
        // The background lies outside the safe area, so the insets do not apply to it. The empty
        // text is a sibling of the column and is therefore centred in the whole safe area, not in
        // the space left under the banner.
        Children = [new PageBackground(), new SafeArea { Children = [page, _emptyText] }];

        // The lambdas read the events at the moment of the tap. Handing over the event's delegate
        // here would capture null, as nobody can have subscribed during construction.
        descriptionLeagueButton.ClickEvent += () => DescriptionLeagueTapEvent?.Invoke();
        descriptionPointsButton.ClickEvent += () => DescriptionPointsTapEvent?.Invoke();
        _table.PrizeTapEvent += PrizeButtonTapEvent;
        _table.ScrollEvent += OnScrolling;
        // Only the banner's countdown reports its end; the one on the tab bar button is not
        // connected to this event.
        _timerWindow.StopTimer += () => TimerEndEvent?.Invoke();
    }

    /// <param name="promotedPlaces">How many move up at the week's end.</param>
    public void InitTab(LeagueLook league, int promotedPlaces)
    {
        (_iconLeague.SpriteId, _banner.SpriteId, _nameText.Text) = (league.Icon, league.Banner, league.Name);
        // Diamond has no tier above it, so its text names no number of promoted places.
        _goalText.Text = league.Tier == LeagueType.Diamond ? Localization.Get("loc_league_top") : Localization.Get("loc_league_best", promotedPlaces);
    }

    /// <summary>Without players no week is on: the page says so and shows no countdown.</summary>
    public void InitPlayers(PlayerLeagueView.Pool pool, IReadOnlyList<PlayerLeague> players, Predicate<PlayerLeague> isUser)
    {
        (_countdown.Active, _emptyText.Active) = (players.Count > 0, players.Count == 0);
        _table.ShowRows(pool, players, isUser);
        _table.PinOwnRow();
    }

    /// <summary>
    /// Called when the tab closes. The next activation fills the table again through InitPlayers.
    /// </summary>
    public void ReleaseCards(PlayerLeagueView.Pool pool) => _table.ReleaseRows(pool);

    /// <summary>
    /// Does nothing when the table has no row for the place, and so does HidePrize. The controller
    /// can therefore pass a place it remembered before the table was refilled.
    /// </summary>
    public void ShowPrize(int place, CurrencyReward reward) => _table.FindRow(place)?.ShowPrize(reward);

    public void HidePrize(int place) => _table.FindRow(place)?.HidePrize();

    public void InitTimerWindow(TimeSpan remaining) => _timerWindow.InitTimer(NotNegative(remaining), DateFormatView.DayLetter);

    /// <summary>
    /// The time left turns negative once the week's end has passed: two seconds late gives -2 s,
    /// which becomes zero. Both countdowns go through here.
    /// </summary>
    private static TimeSpan NotNegative(TimeSpan time) => time < TimeSpan.Zero ? TimeSpan.Zero : time;

    private void PrizeButtonTapEvent(int place) => PrizeTapEvent?.Invoke(place);

    private void OnScrolling() => Scrolling?.Invoke();
}
