/*
 * Builds the tab's main screen and keeps the settings and edit screens beside it in the same tree,
 * switching between them through their Active flags. Which one is open is not stored but read from
 * those flags by OpenSubScreen, on which the back action and the main screen's visibility depend.
 * Taps are passed on as events, and the controller answers by calling the Init, Set and Show
 * methods. The view itself decides nothing about where a tap leads.
 */
namespace Kestrune.Views.Tabs;

/// <summary>The Profile tab. It shows one of three screens: the main screen, the settings or the edit-profile screen.</summary>
public sealed partial class ProfileTabView : BaseTabView
{
    /// <summary>
    /// The interval handed to the glare on the trophies row while there are rewards to show.
    /// </summary>
    private const double GlareSeconds = 4;

    private readonly ScrollView _mainScreen;
    private readonly PlayerCardView _card = new();
    /// <summary>
    /// Shares its place with _totemSlot: SetShowTotem shows one and hides the other.
    /// </summary>
    private readonly Row _currencyItem;
    private readonly BalanceCard _coins = new(Currency.Coins);
    private readonly BalanceCard _gifts = new(Currency.Gifts);
    private readonly Column _totemSlot;
    private readonly MenuRow _trophies = new(Icons.Trophy) { Text = Localization.Get("loc_profile_trophies") };
    private readonly MenuRow _gallery = new(Icons.Gallery) { Text = Localization.Get("loc_profile_gallery") };
    private readonly MenuRow _socials = new(Icons.People) { Text = Localization.Get("loc_profile_socials") };
    private readonly Button _terms = LinkButton("loc_page_terms");
    private readonly Button _policy = LinkButton("loc_page_privacy");
    private readonly Shine _trophyGlare = new() { Color = Colors.Gold.WithAlpha(0x50) };
    /// <summary>
    /// Takes no part in the page until InitTournamentsTimerButton gives it a duration.
    /// </summary>
    private readonly TimerView _timerButton = new() { Style = TextStyle.Small, Separator = " ", Active = false };

    public event Action<Currency>? ShopButtonTapEvent;

    public event Action? SettingsButtonTapEvent;

    public event Action? SettingsBackButtonTapEvent;

    public event Action? ProfileEditBackButtonTapEvent;

    public event Action? EditProfileButtonTapEvent;

    public event Action? EditProfileAvatarButtonTapEvent;

    public event Action? GalleryButtonTapEvent;

    public event Action? TermsButtonTapEvent;

    public event Action? PolicyButtonTapEvent;

    public event Action? SocialButtonTapEvent;

    public event Action? TrophyButtonTapEvent;

    /// <summary>Raised when the player has come back from the settings or the edit screen.</summary>
    public event Action? OpenMainScreenEvent;

    public event Action<string>? SetNameEvent;

    public ProfileTabView()
    {
        var settings = new MenuRow(Icons.Settings) { Text = Localization.Get("loc_settings_title") };
        _trophies.Add(_trophyGlare);
        // The top margin keeps the page below the menu's header, and the bottom padding lets the
        // last row scroll clear of the tab bar.
        _mainScreen = new ScrollView
        {
            Width = Length.Fill, Height = Length.Fill, Margin = new(0, Sizes.HeaderTop + Sizes.Header + 4, 0, 0),
            Padding = new(Sizes.PageMargin, 12, Sizes.PageMargin, Sizes.TabBar + 4),
            Children =
            [
                new Column
                {
                    Width = Length.Fill, Spacing = 12, Align = Align.Center,
                    Children =
                    [
                        _card,
                        _timerButton,
                        _currencyItem = new Row { Width = Length.Fill, Spacing = 12, Children = [_coins, _gifts] },
                        _totemSlot = new Column { Width = Length.Fill, Active = false },
                        new MenuCard { Rows = [_trophies, _gallery, _socials, settings] },
                        new Row { Spacing = 8, Margin = new(0, -8, 0, 0), Children = [_terms, _policy] },
                    ],
                },
            ],
        };
        // The inner screens are in the tree from the start but inactive. Property initializers run
        // before this body, so both already exist here.
        Children = [new PageBackground(), new SafeArea { Children = [_mainScreen, SettingsView, EditView] }];

        _card.AvatarButton.ClickEvent += OnEditProfileAvatarButtonTapEvent;
        _card.EditButton.ClickEvent += OnEditProfileButtonTapEvent;
        _coins.ClickEvent += () => OnShopButtonTapEvent(Currency.Coins);
        _gifts.ClickEvent += () => OnShopButtonTapEvent(Currency.Gifts);
        _trophies.ClickEvent += OnTrophyButtonTapEvent;
        _gallery.ClickEvent += OnGalleryButtonTapEvent;
        _socials.ClickEvent += OnSocialButtonTapEvent;
        settings.ClickEvent += OnSettingsButtonTapEvent;
        _terms.ClickEvent += OnTermsButtonTapEvent;
        _policy.ClickEvent += OnPolicyButtonTapEvent;
        SettingsView.BackButtonTapEvent += OnSettingsBackButtonTapEvent;
        EditView.BackButtonTapEvent += OnProfileEditBackButtonTapEvent;
        // Raises the same event as the avatar on the main screen, so both lead to the same avatar
        // choice.
        EditView.AvatarButtonTapEvent += OnEditProfileAvatarButtonTapEvent;
        EditView.SetNameEvent += OnSetNameEvent;
    }

    public SettingsView SettingsView { get; } = new();

    public ProfileEditView EditView { get; } = new();

    public PlayerAvatarView PlayerAvatarView => _card.Avatar;

    /// <summary>False while the settings or the edit screen are open.</summary>
    public bool IsOnMainScreen => OpenSubScreen is null;

    public override Node? InnerPage => OpenSubScreen;

    /// <summary>
    /// The settings win if both flags are set; null stands for the main screen.
    /// </summary>
    private ProfileSubScreen? OpenSubScreen => SettingsView.Active ? SettingsView : EditView.Active ? EditView : null;

    /// <summary>
    /// Each visit to the tab starts at the top of the main screen.
    /// </summary>
    public override void Activate()
    {
        _mainScreen.Offset = 0;
        base.Activate();
    }

    /// <summary>
    /// True tells the caller that the back action was used up here; on the main screen it returns
    /// false.
    /// </summary>
    public override bool HandleBack()
    {
        // Read once, before GoBack: the handlers may close the screen at once, and a second
        // reading would then give null and report the action as unused.
        var screen = OpenSubScreen;
        screen?.GoBack();
        return screen is not null;
    }

    /// <summary>Shows the league's banner at the foot of the player's card, in place of the last one. Called by the league feature.</summary>
    public void InitLeague(Node banner) => _card.SetLeague(banner);

    public void InitTournamentsTimerButton(TimeSpan duration)
    {
        _timerButton.Active = true;
        _timerButton.InitTimer(duration, DateFormatView.DayLetter);
    }

    public void InitView(int coins, int gifts) => (_coins.Amount, _gifts.Amount) = (coins, gifts);

    /// <summary>Drawn as typed, without markup.</summary>
    public void InitName(string name) => _card.SetName(name);

    /// <param name="progress">The share of the level, 0 to 1.</param>
    public void InitLevel(int level, float progress) => _card.Avatar.SetPlayerInfo(level, progress);

    public void SetExperience(int level, int experience, int neededExperience, bool animated) => _card.SetExperience(level, experience, neededExperience, animated);

    /// <summary>
    /// Null keeps the picture already shown. Otherwise the card and the edit screen get the same
    /// sprite, so they cannot drift apart.
    /// </summary>
    public void SetAvatar(Sprite? avatar)
    {
        if (avatar is null)
            return;

        _card.Avatar.SetPlayerAvatar(avatar);
        EditView.SetAvatar(avatar);
    }

    /// <summary>
    /// Fills in a gender just while none is shown: after Male, a later InitGender with Female
    /// changes nothing, while UpdateGender does replace the picture.
    /// </summary>
    public void InitGender(Genders gender)
    {
        if (!_card.HasGender)
            UpdateGender(gender);
    }

    public void UpdateGender(Genders gender) => _card.SetGender(gender);

    public void InitTrophyCounter(int count)
    {
        _trophies.Count = count;
        // Stopped on each update, so repeated refreshes do not start the glare on top of a running
        // one, and a count of 0 leaves it off.
        _trophyGlare.Stop();
        if (count > 0)
            _trophyGlare.PlayEvery(GlareSeconds);
    }

    /// <summary>Hides the buttons that would lead nowhere.</summary>
    public void ShowLinks(bool gallery, bool socials, bool terms, bool policy) =>
        (_gallery.Active, _socials.Active, _terms.Active, _policy.Active) = (gallery, socials, terms, policy);

    public void ShowSettingsScreen(bool show)
    {
        SettingsView.Active = show;
        // Worked out after the flag has changed, so the main screen comes back when the settings
        // close, unless the edit screen is open.
        _mainScreen.Active = IsOnMainScreen;
    }

    /// <summary>
    /// The name matters just when showing; closing empties the field whatever is passed.
    /// </summary>
    public void ShowProfileEditScreen(bool show, string name = "")
    {
        if (show)
            EditView.Show(name);
        else
            EditView.Hide();
        _mainScreen.Active = IsOnMainScreen;
    }

    /// <summary>
    /// Announces the return and switches nothing, so the inner screens have to be closed
    /// beforehand.
    /// </summary>
    public void OpenMainScreen() => OpenMainScreenEvent?.Invoke();

    /// <summary>
    /// Static because the field initializers for _terms and _policy call it, and those cannot use
    /// instance methods.
    /// </summary>
    private static Button LinkButton(string key) => new()
    {
        Height = Sizes.Touch,
        Children = [new Label { Text = Localization.Get(key), Style = TextStyle.Small.In(Colors.InkSoft), Anchor = Anchor.Center, Margin = new(8, 0), MaxLines = 1 }],
    };

    /// <summary>
    /// This and the relays below look up the event at the moment of the tap, so subscribers added
    /// after construction are reached, and a tap without subscribers does nothing.
    /// </summary>
    private void OnEditProfileAvatarButtonTapEvent() => EditProfileAvatarButtonTapEvent?.Invoke();

    private void OnEditProfileButtonTapEvent() => EditProfileButtonTapEvent?.Invoke();

    private void OnShopButtonTapEvent(Currency currency) => ShopButtonTapEvent?.Invoke(currency);

    private void OnTrophyButtonTapEvent() => TrophyButtonTapEvent?.Invoke();

    private void OnGalleryButtonTapEvent() => GalleryButtonTapEvent?.Invoke();

    private void OnSocialButtonTapEvent() => SocialButtonTapEvent?.Invoke();

    private void OnSettingsButtonTapEvent() => SettingsButtonTapEvent?.Invoke();

    private void OnTermsButtonTapEvent() => TermsButtonTapEvent?.Invoke();

    private void OnPolicyButtonTapEvent() => PolicyButtonTapEvent?.Invoke();

    private void OnSettingsBackButtonTapEvent() => SettingsBackButtonTapEvent?.Invoke();

    private void OnProfileEditBackButtonTapEvent() => ProfileEditBackButtonTapEvent?.Invoke();

    private void OnSetNameEvent(string name) => SetNameEvent?.Invoke(name);
}
