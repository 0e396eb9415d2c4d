namespace Kestrune.Views;

/// <summary>What slides into the screen from its edges, whatever scene or popup is open: a balance, the player's level, a notice.</summary>
internal sealed class CurrencyHeaderView : Container
{
    private const float NoticeTop = 12;

    /// <summary>Between the faces of the spinner and the sheet that offers more of them.</summary>
    private const float PlayerTop = 192;

    private readonly BalancePill _currencyPanel;
    private readonly Container _playerPanel;
    private readonly Column _gained;
    private readonly Label _gain;

    public CurrencyHeaderView()
    {
        Name = "Currency header";
        Width = Length.Fill;
        Height = Length.Fill;

        var leagueName = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft), MaxLines = 1 };
        Children =
        [
            new SafeArea
            {
                Children =
                [
                    _playerPanel = new Box
                    {
                        Anchor = Anchor.TopRight, Margin = new(0, PlayerTop, 0, 0), Active = false, TakesTaps = false, Name = "Player panel",
                        Color = Colors.Paper, Corners = new(38, 0, 0, 38), Shadow = Shadows.Floating,
                        Children =
                        [
                            new Row
                            {
                                Align = Align.Center, Spacing = 8, Padding = new(8, 8, 16, 8),
                                Children =
                                [
                                    PlayerView = new PlayerAvatarView(60) { PlayerLeagueName = leagueName },
                                    _gained = new Column { Children = [leagueName, _gain = new Label { Style = TextStyle.Number, MaxLines = 1 }] },
                                ],
                            },
                        ],
                    },
                    _currencyPanel = new BalancePill { Anchor = Anchor.TopRight, Margin = new(0, 0, Sizes.PageMargin, 0), HasPlus = false, Active = false, TakesTaps = false, Name = "Balance" },
                    TrophyNotification = new TrophyNotificationView { Margin = new(Sizes.PageMargin, NoticeTop, Sizes.PageMargin, 0), Active = false, Name = "Trophy notice" },
                    LeagueNotification = new LeagueNotificationView { Margin = new(Sizes.PageMargin, NoticeTop, Sizes.PageMargin, 0), Active = false },
                ],
            },
            Flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];
    }

    public PlayerAvatarView PlayerView { get; }

    public TrophyNotificationView TrophyNotification { get; }

    public LeagueNotificationView LeagueNotification { get; }

    /// <summary>What flies here lies above everything else.</summary>
    public Container Flights { get; }

    /// <summary>Beside the player's level; 0 for none.</summary>
    public void SetGain(int experience)
    {
        _gain.Text = $"{RichText.Sprite("Exp")} +{experience}";
        _gained.Active = experience > 0;
    }

    public BalancePill CurrencyPanel => _currencyPanel;

    public Node PlayerPanel => _playerPanel;
}
