/*
 * Lays out the result of a week and reports taps, but decides nothing itself.
 * FinishLeaguePopupController fills it from Prepare through InitPopup and InitPlayers, and opens
 * the next popup when CloseButtonTabEvent is raised. The table's rows come from a pool that the
 * caller passes in, so ReleasePlayers has to be given the same pool when closing is requested.
 */
namespace Kestrune.Views.Popups;

/// <summary>The week's result: the player's place, its prize and the final table. Only its buttons lead on, so that the prize cannot be skipped.</summary>
public sealed class FinishLeagueViewPopup : AnimatedPopupView
{
    /// <summary>
    /// How far the crest rises above the paper's top edge. The paper's top margin is this plus 12,
    /// so 64, which leaves room for it. The crest is 134 high, so 82 of it lies on the paper, and
    /// the column's top padding of 86 keeps the text clear of it.
    /// </summary>
    private const float CrestOverPaper = 52;

    private readonly Picture _iconLeague = new() { Width = Length.Fill, Height = Length.Fill };
    private readonly Label _leagueName = new() { Style = TextStyle.Small.In(SKColors.White) with { Weight = 800 }, MaxLines = 1, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 10) };
    private readonly Label _placePlayer = new() { Style = TextStyle.Title, MaxLines = 1, MinScale = 0.7f, Margin = new(Sizes.PageMargin, 0) };
    private readonly Row _rewardsParent = new() { Spacing = 8, Margin = new(0, 8, 0, 12) };
    private readonly LeagueTableView _table = new(isResult: true);

    public event Action? CloseButtonTabEvent;

    public FinishLeagueViewPopup()
    {
        DefaultEscape = false;
        var closeButton = RoundButton.Cross();
        var collectButton = new RoseButton { Text = Localization.Get("loc_league_see"), Width = Length.Fill, Margin = new(Sizes.PopupMargin, 12, Sizes.PopupMargin, 0) };
        var paper = new PopupPaper
        {
            Width = Length.Fill, Height = Length.Fill, Margin = new(Sizes.PageMargin, CrestOverPaper + 12, Sizes.PageMargin, Sizes.PopupMargin), Gradient = Gradients.Page,
            Children =
            [
                new Column
                {
                    Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Padding = new(0, 86, 0, 20),
                    Children =
                    [
                        new Label { Text = Localization.Get("loc_league_over"), Style = TextStyle.Small.In(Colors.InkSoft) },
                        _placePlayer,
                        _rewardsParent,
                        _table,
                        collectButton,
                    ],
                },
                new Container { Width = 164, Height = 134, Anchor = Anchor.Top, Margin = new(0, -CrestOverPaper, 0, 0), Children = [_iconLeague, _leagueName] },
                closeButton,
            ],
        };
        Children = [new PopupVeil(), new SafeArea { Children = [paper] }];
        // The cross and the wide button raise the same event, so the cross also leads to the
        // change of league and then to the prize.
        closeButton.ClickEvent += () => CloseButtonTabEvent?.Invoke();
        collectButton.ClickEvent += () => CloseButtonTabEvent?.Invoke();
    }

    public void InitPopup(LeagueLook league, int place, CurrencyReward reward)
    {
        (_iconLeague.SpriteId, _leagueName.Text) = (league.FullIcon, league.ShortName);
        _placePlayer.Text = Localization.Get("loc_league_place", place);
        // Only amounts other than zero get a card, so a place without a prize leaves the row
        // empty. Cards are appended and not cleared, so call this once for each popup.
        foreach (var entry in LeaguePrize.Entries(reward, Colors.Ink))
        {
            entry.Margin = new(12, 7);
            _rewardsParent.Add(new Card { Corners = Corners.Round, Children = [entry] });
        }
    }

    public void InitPlayers(PlayerLeagueView.Pool pool, IReadOnlyList<PlayerLeague> players, Predicate<PlayerLeague> isUser) => _table.ShowRows(pool, players, isUser);

    public void ReleasePlayers(PlayerLeagueView.Pool pool) => _table.ReleaseRows(pool);

    /// <summary>
    /// The player's own row is pinned only after the popup has finished moving in, not when
    /// InitPlayers fills the table.
    /// </summary>
    protected override void OnPopupShowAnimationFinished()
    {
        base.OnPopupShowAnimationFinished();
        _table.PinOwnRow();
    }
}
