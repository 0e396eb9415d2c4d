namespace Kestrune.Views.Tabs;

/// <summary>Who the player is, and what belongs to them.</summary>
public sealed class ProfileTabView : BaseTabView
{
    private const float AvatarSize = 88;

    private readonly Button _avatarButton;
    private readonly LevelAvatar _avatar;
    private readonly Label _name;
    private readonly RoseProgress _progress;
    private readonly Label _level;
    private readonly Label _experience;
    private readonly BalanceCard _coins;
    private readonly BalanceCard _gifts;
    private readonly Column _sections;
    private readonly MenuRow _trophies;
    private readonly MenuRow _socials;
    private readonly MenuRow _sharing;

    public event Action? AvatarButtonTapEvent;

    /// <summary>The player wants more of it.</summary>
    public event Action<Currency>? BalanceTapEvent;

    public event Action? TrophiesButtonTapEvent;

    public event Action? SocialsButtonTapEvent;

    public event Action? SharingButtonTapEvent;

    public ProfileTabView()
    {
        Children =
        [
            new PageBackground(),
            new SafeArea
            {
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Spacing = 12,
                        Padding = new(Sizes.PageMargin, Sizes.HeaderTop + Sizes.Header + 16, Sizes.PageMargin, 0),
                        Children =
                        [
                            new Card
                            {
                                Width = Length.Fill, Height = 116,
                                Children =
                                [
                                    new Row
                                    {
                                        Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 16, Padding = new(16, 0),
                                        Children =
                                        [
                                            _avatarButton = new Button { Name = "Avatar", Children = [_avatar = new LevelAvatar(AvatarSize)] },
                                            new Column
                                            {
                                                Width = Length.Fill, Spacing = 4,
                                                Children =
                                                [
                                                    _name = new Label { Style = TextStyle.Title, Width = Length.Fill, MaxLines = 1 },
                                                    _progress = new RoseProgress { Margin = new(0, 4, 0, 0) },
                                                    new Row
                                                    {
                                                        Width = Length.Fill, Justify = Justify.Between,
                                                        Children =
                                                        [
                                                            _level = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft) },
                                                            _experience = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft) },
                                                        ],
                                                    },
                                                ],
                                            },
                                        ],
                                    },
                                ],
                            },
                            new Row { Width = Length.Fill, Spacing = 12, Children = [_coins = new BalanceCard(Currency.Coins), _gifts = new BalanceCard(Currency.Gifts)] },
                            _sections = new Column { Width = Length.Fill, Spacing = 12, Active = false },
                            new MenuCard
                            {
                                Rows =
                                [
                                    _trophies = new MenuRow(Icons.Trophy) { Text = Localization.Get("loc_profile_trophies"), Active = false },
                                    _socials = new MenuRow(Icons.People) { Text = Localization.Get("loc_profile_socials") },
                                    _sharing = new MenuRow(Icons.Shield) { Text = Localization.Get("loc_sharing_title"), Active = false },
                                ],
                            },
                            Account = new AccountMenuView(),
                        ],
                    },
                ],
            },
        ];

        _avatarButton.ClickEvent += () => AvatarButtonTapEvent?.Invoke();
        _coins.ClickEvent += () => BalanceTapEvent?.Invoke(Currency.Coins);
        _gifts.ClickEvent += () => BalanceTapEvent?.Invoke(Currency.Gifts);
        _trophies.ClickEvent += () => TrophiesButtonTapEvent?.Invoke();
        _socials.ClickEvent += () => SocialsButtonTapEvent?.Invoke();
        _sharing.ClickEvent += () => SharingButtonTapEvent?.Invoke();
    }

    public AccountMenuView Account { get; }

    /// <summary>For another feature's card or banner, such as the totem. It stands below the balances.</summary>
    public void AddSection(Node section)
    {
        _sections.Add(section);
        _sections.Active = true;
    }

    /// <summary>As the player typed it.</summary>
    public void SetName(string name) => _name.PlainText = name;

    public void SetAvatar(Sprite? avatar) => _avatar.Picture = avatar;

    public void SetLevel(int level, int experience, int neededExperience)
    {
        var progress = (float)experience / neededExperience;
        _avatar.Level = level;
        _avatar.Ring.Value = progress;
        _progress.Value = progress;
        _level.Text = Localization.Get("loc_player_level", level);
        _experience.Text = $"{experience} / {neededExperience}";
    }

    public void SetBalances(int coins, int gifts) => (_coins.Amount, _gifts.Amount) = (coins, gifts);

    /// <summary>For players who were asked what may be shared, and may change their mind.</summary>
    public void ShowSharing(bool visible) => _sharing.Active = visible;

    /// <param name="waiting">How many rewards can be collected; null while there are no trophies to look at.</param>
    public void SetTrophies(int? waiting)
    {
        _trophies.Active = waiting is not null;
        _trophies.Count = waiting ?? 0;
    }
}
