namespace Kestrune.Views;

/// <summary>The panels that slide in above every scene and popup: a balance, the player's level and two notices.</summary>
internal sealed class CurrencyHeaderView : Container
{
    private const float NoticeTop = 12;

    /// <summary>Clear of the spinner's faces above it and of the out-of-profiles sheet below it.</summary>
    private const float PlayerTop = 192;

    private readonly Column _gained;
    private readonly Label _gain;
    private readonly Label _leagueName = new() { Style = TextStyle.Tiny.In(Colors.InkSoft), MaxLines = 1 };

    public CurrencyHeaderView()
    {
        Name = "Currency header";
        Width = Length.Fill;
        Height = Length.Fill;

        Children =
        [
            new SafeArea
            {
                Children =
                [
                    PlayerPanel = new Box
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
                                    PlayerView = new PlayerAvatarView(60) { PlayerLeagueName = _leagueName },
                                    _gained = new Column { Children = [_leagueName, _gain = new Label { Style = TextStyle.Number, MaxLines = 1 }] },
                                ],
                            },
                        ],
                    },
                    CurrencyPanel = new BalancePill { Anchor = Anchor.TopRight, Margin = new(0, 0, Sizes.PageMargin, 0), HasPlus = false, Active = false, TakesTaps = false, Name = "Balance" },
                    TrophyNotification = new TrophyNotificationView { Active = false, TakesTaps = false, Name = "Trophy notice" },
                    LeagueNotification = new LeagueNotificationView { Margin = new(Sizes.PageMargin, NoticeTop, Sizes.PageMargin, 0), Active = false },
                ],
            },
            Flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];
        PlayerView.Panel = PlayerPanel;
    }

    public BalancePill CurrencyPanel { get; }

    public Node PlayerPanel { get; }

    public PlayerAvatarView PlayerView { get; }

    public TrophyNotificationView TrophyNotification { get; }

    public LeagueNotificationView LeagueNotification { get; }

    /// <summary>The layer for flights, above the panels.</summary>
    public Container Flights { get; }

    /// <summary>Whether the player's panel names their league.</summary>
    public bool HasLeague
    {
        set => _leagueName.Active = value;
    }

    /// <summary>Shows the gained points beside the level; 0 hides them.</summary>
    public void SetGain(int experience)
    {
        _gain.Text = $"{RichText.Sprite("Exp")} +{experience}";
        _gained.Active = experience > 0;
    }

    /// <summary>Moves the trophy notice to where it covers no control of the open screen. False if there is no such place.</summary>
    public bool PlaceTrophyNotice()
    {
        if (NoticePlace.Find(Stage!, TrophyNotificationView.PanelHeight) is not { } place || CoversBalance(place))
            return false;

        TrophyNotification.Width = place.Width;
        TrophyNotification.Margin = new(place.Left - Stage!.SafeArea.Left, place.Top - Stage.SafeArea.Top, 0, 0);
        return true;
    }

    /// <summary>Whether the screen below the trophy notice still has no control there.</summary>
    public bool IsTrophyNoticePlaceFree()
    {
        var margin = TrophyNotification.Margin;
        var place = SKRect.Create(margin.Left + Stage!.SafeArea.Left, margin.Top + Stage.SafeArea.Top, TrophyNotification.Size.X, TrophyNotification.Size.Y);

        // It must not find itself.
        var takesTaps = TrophyNotification.TakesTaps;
        TrophyNotification.TakesTaps = false;
        var isFree = NoticePlace.IsFree(Stage, place);
        TrophyNotification.TakesTaps = takesTaps;
        return isFree && !CoversBalance(place);
    }

    /// <summary>Sets the y at which the player panel slides in; null for the usual one. A panel that is on screen stays where it is.</summary>
    public void PlacePlayerPanel(float? top)
    {
        if (!PlayerPanel.Active)
            PlayerPanel.Margin = PlayerPanel.Margin with { Top = top ?? PlayerTop };
    }

    /// <summary>A photo can bring a balance and a trophy at once.</summary>
    private bool CoversBalance(SKRect place) => CurrencyPanel.Active && place.Bottom > CurrencyPanel.Margin.Top + Stage!.SafeArea.Top;
}
