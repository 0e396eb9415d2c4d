/*
 * Builds the game's screen and offers the animations from which its caller composes a round. The
 * constructor creates the whole node tree; SetPerson, InitScoreSettings and InitTimer then fill in
 * the person, the lives and the clock. Button presses and the end of the timer leave as events,
 * and the view keeps no score or rules of its own. Most animations return a Tween, so the caller
 * can await one before it starts the next. The lives and the arrow share the _flights layer, the
 * last child, so that they move above everything else.
 */
namespace Kestrune.Views;

/// <summary>The love game's screen: the person before a wide background, the lives, the progress bar, and the aiming bar with its button.</summary>
public sealed partial class LoveGameView : Container
{
    private const int LivesInRow = 3;
    private const float PanelAway = 100;
    /// <summary>
    /// More than the bottom panel's height of 196, so the panel leaves the screen completely.
    /// </summary>
    private const float BottomAway = 220;
    private const float DimmedAlpha = 0.65f;
    private const double CrossFadeSeconds = 0.5;
    private const double HintSeconds = 0.5;

    private readonly Image _backgroundImage;
    /// <summary>
    /// A plain cover between the background and the person. It hides a change of background without
    /// hiding the person.
    /// </summary>
    private readonly Box _secondBackgroundImage;
    private readonly Container _characterParent;
    private readonly Container _leftPanel;
    private readonly Container _topPanel;
    private readonly Container _bottomPanel;
    private readonly Row _livesParent = new() { Spacing = 3 };
    private readonly Row _livesParentExtra = new() { Spacing = 3, Active = false };
    private readonly TimerView _timerView = new() { Style = TextStyle.Small with { Weight = 800 }, MaxLines = 1, Separator = " " };
    private readonly BowButton _bownButton;
    private readonly Container _tutorialPanel;
    private readonly TapHand _hand = new(Colors.Paper, Colors.Rose);
    private readonly BubblePaper _phrasePanel;
    private readonly Label _phraseText;
    private readonly Container _flights;
    /// <summary>
    /// In order of loss from the end: the first entries are lit, and PlayEffect finds the spent
    /// life by its index.
    /// </summary>
    private readonly List<LiveView> _lives = [];
    private LoveGamePersonView? _person;
    /// <summary>
    /// The bubble's running animation, kept so that showing and hiding can stop each other instead
    /// of both driving the scale.
    /// </summary>
    private Tween? _phraseTween;
    private Tween? _dimTween;

    /// <summary>A shot, and whether it hit.</summary>
    public event Action<bool>? BownTapEvent;

    public event Action? TimerFinishEvent;

    public LoveGameView()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        Children =
        [
            _backgroundImage = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover },

            // As light as the loading screen before it: a dark cover would flash between the two.
            _secondBackgroundImage = new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Cream },
            _characterParent = new Container { Width = Length.Fill, Height = Length.Fill },
            new SafeArea
            {
                Children =
                [
                    _leftPanel = new Container
                    {
                        Height = Length.Fill, Margin = new(12, 112, 0, 222), TakesTaps = false,
                        Children = [ProgressBarView = new LoveGameProgressBarView()],
                    },
                    _topPanel = new Container
                    {
                        Width = Length.Fill, Margin = new(Sizes.PageMargin, Sizes.HeaderTop), TakesTaps = false,
                        Children = [LivesCard(), TimePill()],
                    },
                    _phrasePanel = new BubblePaper
                    {
                        Width = 150, Anchor = Anchor.TopRight, Margin = new(0, 60, 10, 0), Pivot = new(0, 1), Active = false, TakesTaps = false,
                        Children = [_phraseText = new Label { Style = TextStyle.Small with { Weight = 800 }, Width = Length.Fill, Margin = new(12, 9) }],
                    },
                ],
            },
            _bottomPanel = new Container
            {
                Width = Length.Fill, Height = 196, Anchor = Anchor.Bottom,
                Children =
                [
                    AimBar = new AimBar { Anchor = Anchor.Top, Margin = new(24, 12) },
                    _bownButton = new BowButton { Text = Localization.Get("loc_lovegame_shoot"), Width = 247, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 36) },
                ],
            },
            _tutorialPanel = new Container
            {
                Width = Length.Fill, Height = Length.Fill, Alpha = 0, Active = false, TakesTaps = false,
                Children = [TutorialHint(), _hand],
            },
            _flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];
        _bownButton.PressEvent += OnClickBownButton;
        _timerView.StopTimer += OnTimerFinish;
    }

    public LoveGameProgressBarView ProgressBarView { get; }

    public AimBar AimBar { get; }

    /// <summary>
    /// The flag is inverted: true makes the whole screen stop reacting to input.
    /// </summary>
    public void BlockRaycast(bool isBlock) => Interactable = !isBlock;

    public LoveGamePersonView SetPerson(SkeletonData figure, IReadOnlyList<PersonEffect> effects)
    {
        // The person goes into a container that lies above the background but below the panels, so
        // the controls stay in front.
        _characterParent.Add(_person = new(figure, effects) { Anchor = Anchor.Bottom, Position = new(8, 0) });
        return _person;
    }

    /// <summary>
    /// Rebuilds all the lives, so it also serves to start again. With 2 lives of at most 5, five
    /// hearts are made, the first two lit, three in the first row and two in the extra one. With a
    /// maximum below 3 there are still three hearts, the surplus ones dark.
    /// </summary>
    public void InitScoreSettings(int countLives, int maxLives)
    {
        // The rows and the list must be emptied together, or the indexes in _lives would no longer
        // match the hearts on screen.
        _livesParent.Clear();
        _livesParentExtra.Clear();
        _lives.Clear();
        _livesParentExtra.Active = maxLives > LivesInRow;
        for (var i = 0; i < Math.Max(maxLives, LivesInRow); i++)
        {
            _lives.Add(new(_flights));
            _lives[i].SetActive(i < countLives);
            (i < LivesInRow ? _livesParent : _livesParentExtra).Add(_lives[i]);
        }
    }

    /// <param name="finish">In UTC.</param>
    public void InitTimer(DateTime finish, int timerWarningHouse) => _timerView.InitTimer(finish, DateFormatView.DayLetter, timerWarningHouse);

    public void OnTimerFinish() => TimerFinishEvent?.Invoke();

    /// <summary>
    /// The hint appears on every call; only the analytics event and the stored flag are limited to
    /// the first time.
    /// </summary>
    public void StartTutorial()
    {
        AimBar.Pointer = AimBar.Middle;
        _tutorialPanel.Active = true;
        // The panel has just been activated, and the hand is placed by the button's position, so
        // the layout has to be up to date before PointAt.
        LayoutNow();
        _hand.PointAt(_bownButton);
        _ = _tutorialPanel.FadeTo(1, HintSeconds);
        if (PreferencesManager.LoveGameTutorialStart)
            return;

        AnalyticsManager.LoveGameTutorial(false);
        PreferencesManager.LoveGameTutorialStart = true;
    }

    /// <summary>
    /// The panel is deactivated only once it has faded out, otherwise it would vanish at once.
    /// </summary>
    public Tween FinishTutorial() => _tutorialPanel.FadeTo(0, HintSeconds).Ease(Easing.InQuad).Then(() => _tutorialPanel.Active = false);

    public void ShowDialog(string phraseText)
    {
        _phraseTween?.Stop();
        // Growth starts from nothing even if the bubble is already open, so a new phrase always
        // pops up afresh. The pivot of (0, 1) makes it grow out of its lower left corner.
        _phrasePanel.Scale = Vector2.Zero;
        _phraseText.Text = phraseText;
        _phrasePanel.Active = true;
        _phraseTween = _phrasePanel.ScaleTo(1, HintSeconds);
    }

    public void HideDialog()
    {
        _phraseTween?.Stop();
        // The panel stays active at a scale of zero; ShowDialog sets everything it needs again.
        _phraseTween = _phrasePanel.ScaleTo(0, HintSeconds);
    }

    /// <summary>Slides the panels in or out.</summary>
    public Tween ActivePanel(bool isActive, double time)
    {
        // The factor 0 brings every panel to its resting place, and 1 sends it out by its full
        // distance. The top panel also travels the height of the safe area, since it starts below
        // that.
        var (away, easing) = isActive ? (0, Easing.OutBack) : (1, Easing.OutQuint);
        return this.Sequence()
            .Then(_leftPanel.MoveXTo(-PanelAway * away, time).Ease(easing))
            .With(_topPanel.MoveYTo(-(PanelAway + (Stage?.SafeArea.Top ?? 0)) * away, time).Ease(easing))
            .With(_bottomPanel.MoveYTo(BottomAway * away, time).Ease(easing))
            .Play();
    }

    /// <param name="isFade">True brings the panels back to normal; false dims them and takes the button away.</param>
    public Tween FadePanel(bool isFade, double time)
    {
        var alpha = isFade ? 1 : DimmedAlpha;
        // An earlier dimming may still be running on the same panels, and two tweens would pull
        // their alpha in different directions.
        _dimTween?.Stop();
        return _dimTween = this.Sequence()
            .Then(_leftPanel.FadeTo(alpha, time))
            .With(_topPanel.FadeTo(alpha, time))
            .With(AimBar.Dim(alpha, isFade ? SKColors.White : SKColors.Gray, time))
            .With(_bownButton.MoveYTo(isFade ? 0 : BottomAway, time).Ease(Easing.OutBack))
            .Play();
    }

    /// <summary>
    /// Takes the aiming bar away together with the button, unlike FadePanel, which moves the button
    /// alone. ActivePanel(true, ...) brings the panel back.
    /// </summary>
    public Tween HideButtonPanel() => _bottomPanel.MoveYTo(BottomAway, 1).Ease(Easing.OutQuint);

    /// <summary>
    /// Covers the old background for half a second, changes picture and alignment behind the opaque
    /// cover, and uncovers the new one for another half second.
    /// </summary>
    public Tween SetBack(Sprite? backSprite, ImageAlign imageAlign) => this.Sequence()
        .Then(SetBackFade(1))
        .Do(() =>
        {
            _backgroundImage.Sprite = backSprite;
            SetBackAlign(imageAlign);
        })
        .Then(SetBackFade(0))
        .Play();

    public void SetBackAlign(ImageAlign align) => ScrollBack(align.Position());

    /// <summary>
    /// Pans for a second from wherever the focus is now, whereas SetBackAlign jumps.
    /// </summary>
    public Tween SetAlignWithTransition(ImageAlign imageAlign) =>
        this.ValueTo(() => _backgroundImage.Focus.X, imageAlign.Position(), ScrollBack, 1);

    /// <summary>
    /// The value is the opacity of the cover, not of the picture: 1 hides the background and 0
    /// shows it.
    /// </summary>
    public Tween SetBackFade(float value) => _secondBackgroundImage.FadeTo(value, CrossFadeSeconds);

    private Box LivesCard() => new()
    {
        Color = Colors.Paper, Corners = Sizes.CardCorner, Shadow = Shadows.Card,
        Children = [new Column { Margin = new(10, 6), Children = [_livesParent, _livesParentExtra] }],
    };

    private Box TimePill() => new()
    {
        Height = 40, Anchor = Anchor.TopRight, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Card,
        Children =
        [
            new Row
            {
                Anchor = Anchor.Center, Align = Align.Center, Spacing = 8, Margin = new(12, 0, 16, 0),
                Children = [new Icon(Icons.Clock) { Width = 18, Height = 18, Color = Colors.Rose }, _timerView],
            },
        ],
    };

    /// <summary>
    /// The bottom margin of 204 keeps the hint 8 above the bottom panel, which is 196 high.
    /// </summary>
    private static Box TutorialHint() => new()
    {
        Width = 240, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 204), Color = Colors.Ink, Corners = Sizes.CardCorner,
        Children =
        [
            new Label
            {
                Text = Localization.Get("loc_lovegame_hint"), Style = TextStyle.Strong.In(SKColors.White), TextAlign = TextAlign.Center,
                Width = Length.Fill, Margin = new(16, 10),
            },
        ],
    };

    /// <summary>
    /// Only the horizontal focus varies; the picture stays centred vertically.
    /// </summary>
    private void ScrollBack(float position) => _backgroundImage.Focus = new(position, 0.5f);
}
