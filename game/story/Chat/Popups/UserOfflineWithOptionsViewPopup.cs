namespace Kestrune.Views.Popups;

/// <summary>Says that the character is offline, and offers to skip the wait for gifts, to go to the Match tab, or to wait.</summary>
public sealed class UserOfflineWithOptionsViewPopup : AnimatedPopupView
{
    private readonly FacePaper _paper;
    private readonly VioletButton _skipButton;
    private readonly WhiteButton _menuButton;

    /// <summary>Replaces the other two when there is nothing to skip.</summary>
    private readonly RoseButton _onlyButton;
    private readonly SaleBadge _skipDelaySalePanel = new();

    public UserOfflineWithOptionsViewPopup()
    {
        RoundButton closeButton;
        Children =
        [
            new PopupVeil(),
            _paper = new FacePaper
            {
                Sign = Icons.Clock,
                Actions =
                [
                    _skipButton = new VioletButton { Name = "Write first", Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                    _menuButton = new WhiteButton { Name = "Meet others", Width = Length.Fill },
                    _onlyButton = new RoseButton { Name = "Meet others", Width = Length.Fill, Margin = new(0, 12, 0, 0), Active = false },
                ],
            },
        ];
        _skipButton.Add(_skipDelaySalePanel);
        _skipButton.Add(XpViewChapterSkipEvent);
        _paper.Add(closeButton = RoundButton.Cross());

        _skipButton.ClickEvent += OnSkipButtonTapEvent;
        _menuButton.ClickEvent += OnMenuButtonTapEvent;
        _onlyButton.ClickEvent += OnMenuButtonTapEvent;
        closeButton.ClickEvent += OnCloseButtonTapEvent;
    }

    public event Action? CloseButtonTapEvent;

    public event Action? SkipButtonTapEvent;

    public event Action? MenuButtonTapEvent;

    /// <summary>The experience that the skip grants. Fill it before <see cref="SetPrice"/>.</summary>
    public XpView XpViewChapterSkip { get; } = new() { ExperienceSource = ExperienceSource.ChapterSkip };

    public EventPointsView XpViewChapterSkipEvent { get; } = new() { Anchor = ExperienceChip.OnTopEdge, Margin = new(0, 0, 8, 0) };

    /// <param name="drawing">The name of the character's drawing.</param>
    public void SetAvatar(string drawing)
    {
        _paper.Person = drawing;
        _paper.Mood = "shy";
    }

    public void SetTitleAndDescription(string name)
    {
        _paper.Title = Localization.Get("loc_user_offline_title", name);
        _paper.Text = Localization.Get("loc_get_back_now", name);
        _skipButton.Text = Localization.Get("loc_user_offline_skip");
        SetPastime(Pastime.NewFaces);
    }

    /// <summary>What there is to do until the character comes back.</summary>
    public void SetPastime(Pastime pastime) => _menuButton.Text = _onlyButton.Text = Localization.Get(Pastimes.TextKey(pastime));

    /// <param name="price">In gifts.</param>
    /// <param name="sale">The discount; empty for none.</param>
    public void SetPrice(int price, string sale)
    {
        _skipDelaySalePanel.Show(sale);
        _skipButton.Price = $"{RichText.Sprite(nameof(Currency.Gifts))} {price}";
        _skipButton.Experience = ExperienceChip.TextOf(XpViewChapterSkip.Experience);
    }

    /// <param name="points">The holiday points for a skip; null hides the badge.</param>
    public void SetEventCount(int? points) => XpViewChapterSkipEvent.Show(points);

    /// <summary>The player has read everything: neither waiting nor writing would help, and the text says so.</summary>
    public void HideSkipButton()
    {
        _skipButton.Active = _menuButton.Active = false;
        _onlyButton.Active = true;
        _paper.Title = Localization.Get("loc_story_end");
        _paper.Text = $"{Localization.Get("loc_story_end_text")}.";
    }

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();

    private void OnSkipButtonTapEvent() => SkipButtonTapEvent?.Invoke();

    private void OnMenuButtonTapEvent() => MenuButtonTapEvent?.Invoke();
}
