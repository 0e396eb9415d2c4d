/*
 * Lists the players in rows borrowed from a pool that the caller passes in. ShowRows first fits
 * the number of rows to the players, then refills them in the order given and repeats the player's
 * own row in _pinnedRow. ReleaseRows hands rows back and is also the first step of each ShowRows.
 * Taps on the list and on the pinned copy both leave through PrizeTapEvent, which carries a place;
 * FindRow turns a place into a row of the list.
 */
namespace Kestrune.Views;

/// <summary>The scrolling table of the tab and of the result popup. A copy of the player's row stays in view while the row itself is not.</summary>
public sealed class LeagueTableView : Container
{
    private readonly bool _isResult;
    private readonly ScrollView _scroll;
    private readonly Column _content;
    private readonly PlayerLeagueView _pinnedRow;
    private readonly ScrollShowHideItem _scrollShowHideItem;
    private readonly List<PlayerLeagueView> _playerLeagues = [];

    public event Action<int>? PrizeTapEvent;

    public event Action? ScrollEvent;

    public LeagueTableView(bool isResult)
    {
        _isResult = isResult;
        Width = Height = Length.Fill;
        _pinnedRow = new() { Margin = new(Sizes.PageMargin, 0) };
        var fade = new PageFade();
        var pinned = new Container { Width = Length.Fill, Height = _pinnedRow.Height, Children = [fade, _pinnedRow] };
        _scroll = new ScrollView
        {
            Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PageMargin, 4, Sizes.PageMargin, 8),
            Children = [_content = new Column { Width = Length.Fill, Spacing = 6 }],
        };
        Children = [_scroll, _scrollShowHideItem = new ScrollShowHideItem(_scroll, pinned) { Shadow = fade }];
        _scroll.ScrollEvent += () => ScrollEvent?.Invoke();
        // Subscribed once for good, because this row belongs to the view and never goes to the
        // pool.
        _pinnedRow.PrizeButtonTapEvent += PrizeButtonTapEvent;
    }

    /// <summary>Fills the borrowed rows anew and scrolls to the top.</summary>
    public void ShowRows(PlayerLeagueView.Pool pool, IReadOnlyList<PlayerLeague> players, Predicate<PlayerLeague> isUser)
    {
        ReleaseRows(pool, keep: players.Count);
        foreach (var (i, player) in players.Index())
        {
            // With 3 rows held and 5 players, rows 0 to 2 are reused and passes 3 and 4 borrow one
            // each, so index i exists below.
            if (i == _playerLeagues.Count)
                Borrow(pool);

            Fill(_playerLeagues[i], i + 1, player, isUser(player));
            if (!isUser(player))
                continue;

            Fill(_pinnedRow, i + 1, player, isUser: true);
            _scrollShowHideItem.Init(_playerLeagues[i]);
        }

        _scroll.Offset = 0;
    }

    /// <summary>Call once the table is on the screen: it has to be measured.</summary>
    public void PinOwnRow() => _scrollShowHideItem.InitValue();

    public void ReleaseRows(PlayerLeagueView.Pool pool, int keep = 0)
    {
        // Runs even if no row leaves, because the player may now stand at another index. ShowRows
        // calls Init again only when it meets the player's row.
        _scrollShowHideItem.Reset();
        while (_playerLeagues.Count > keep)
        {
            var row = _playerLeagues[^1];
            _playerLeagues.RemoveAt(_playerLeagues.Count - 1);
            // Rows are shared with other tables. A handler left on would raise this table's event
            // for taps made there, and twice per tap once the same row is borrowed here again.
            row.PrizeButtonTapEvent -= PrizeButtonTapEvent;
            pool.Despawn(row);
        }
    }

    /// <summary>Never the pinned copy.</summary>
    public PlayerLeagueView? FindRow(int place) => _playerLeagues.Find(row => row.Place == place);

    private void Borrow(PlayerLeagueView.Pool pool)
    {
        var row = pool.Spawn();
        row.PrizeButtonTapEvent += PrizeButtonTapEvent;
        // Appended to both lists, so that an index in _playerLeagues matches the row's position in
        // the column.
        _playerLeagues.Add(row);
        _content.Add(row);
    }

    private void Fill(PlayerLeagueView row, int place, PlayerLeague player, bool isUser)
    {
        if (_isResult)
            row.InitCardFinishLeague(place, player.Name, player.Icon, player.CurrentScore, isUser);
        else
            row.InitCard(place, player.Name, player.Icon, player.CurrentScore, isUser);
    }

    private void PrizeButtonTapEvent(int place) => PrizeTapEvent?.Invoke(place);
}
