namespace Kestrune.Views.Popups;

/// <summary>Asks for interests, own gender and match gender on three screens, and then shows the search screen.</summary>
public sealed class SelectInterestsViewPopup : BasePopupView
{
    private const int MostInterests = 12;
    private const double ScreenFadeSeconds = 0.5;

    private readonly List<InterestToggleView> _toggleList = [];
    private readonly StepHeader _topPanel;
    private readonly ScrollView _interestsScreen;
    private readonly Grid _interests;
    private readonly GendersView _selectMyGenderScreen;
    private readonly GendersView _selectPartnerGenderScreen;
    private readonly RoseButton _continueButton;
    private readonly Container _steps;
    private readonly SearchView _searchScreen;
    private readonly InterestHintView _tutorialNode;
    private Node? _lastScreen;

    public event Action? ContinueTapEvent;

    public event Action? SkipTapEvent;

    public event Action? BackTapEvent;

    public event Action<string>? AddInterestEvent;

    public event Action<string>? RemoveInterestEvent;

    /// <summary>Raised with the option's index.</summary>
    public event Action<int>? SelectPlayerGenderEvent;

    public event Action<int>? SelectMatchGenderEvent;

    public SelectInterestsViewPopup()
    {
        CanvasGroup = this;
        DefaultEscape = false;
        Children =
        [
            new PageBackground(),
            _steps = new SafeArea
            {
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PageMargin, 0),
                        Children =
                        [
                            _topPanel = new StepHeader(steps: 3),
                            new Container
                            {
                                Width = Length.Fill, Height = Length.Fill,
                                Children =
                                [
                                    _interestsScreen = new ScrollView
                                    {
                                        // Wider than the tiles, so that their shadows are not cut off.
                                        Width = Length.Fill, Height = Length.Fill, MaxSize = new(maxHeight: 438), Anchor = Anchor.Center,
                                        Margin = new(-Sizes.PageMargin, 0), Padding = new(Sizes.PageMargin, 8), Active = false,
                                        Children = [_interests = new Grid { Columns = 3, Cell = new(0, 98), Spacing = 10, Width = Length.Fill }],
                                    },
                                    _selectMyGenderScreen = GendersView.OfPlayer(),
                                    _selectPartnerGenderScreen = GendersView.OfMatches(),
                                ],
                            },
                            _continueButton = new RoseButton { Name = "Continue", Text = Localization.Get("loc_continue"), Width = Length.Fill, Margin = new(8, 16, 8, 24) },
                        ],
                    },
                ],
            },
            _tutorialNode = new InterestHintView(FindFreeInterest),
            _searchScreen = new SearchView(),
        ];

        _continueButton.ClickEvent += OnContinueTapEvent;
        _topPanel.BackEvent += OnBackTapEvent;
        _topPanel.SkipEvent += OnSkipTapEvent;
        _selectMyGenderScreen.SelectEvent += OnSelectPlayerGenderEvent;
        _selectPartnerGenderScreen.SelectEvent += OnSelectMatchGenderEvent;
        OnEscape += _topPanel.GoBack;
    }

    public void UpdateCounter(int totalCount, int maxCount) => _topPanel.Count = $"{totalCount}/{maxCount}";

    /// <summary>Interests beyond the twelfth are not shown.</summary>
    public void InitInterestsList(IEnumerable<string> interests)
    {
        foreach (var interest in interests.Take(MostInterests))
        {
            var toggle = new InterestToggleView();
            toggle.SetData(interest);
            toggle.ValueChangedEvent += OnValueChangedEvent;
            toggle.RefusedEvent += _topPanel.ShakeCount;
            _toggleList.Add(toggle);
            _interests.Add(toggle);
        }
    }

    /// <summary>Turns these on, as taps would.</summary>
    public void SelectInterests(IEnumerable<string> interests)
    {
        foreach (var interest in interests)
            _toggleList.Find(toggle => toggle.InterestId == interest)?.On = true;
    }

    /// <inheritdoc cref="GendersView.Select"/>
    public void SelectMyGender(int option) => _selectMyGenderScreen.Select(option);

    public void SetButtonState(bool enabled) => _continueButton.Enabled = enabled;

    public void ShowSelectInterestAnimation()
    {
        _topPanel.Show(0, "loc_choose_your_interests", "loc_choose_your_interests_text", counts: true);
        Show(_interestsScreen, _toggleList);
    }

    public void ShowSelectMyGenderAnimation()
    {
        _topPanel.Show(1, "loc_select_my_gender_title", "loc_select_my_gender_text", counts: false);
        SetButtonState(true);
        Show(_selectMyGenderScreen, _selectMyGenderScreen.Children);
    }

    public void ShowSelectMatchGenderAnimation()
    {
        _topPanel.Show(2, "loc_select_match_person_gender_title", "loc_select_match_person_gender_text", counts: false);
        SetButtonState(true);
        Show(_selectPartnerGenderScreen, _selectPartnerGenderScreen.Children);
    }

    public void HideLastScreenAnimation()
    {
        _tutorialNode.StopTutorial();
        _lastScreen?.Active = false;
    }

    /// <summary>At the maximum, disables the other interests and stops the idle hint. Below it, restarts the hint.</summary>
    public void UpdateTutorialState(IReadOnlyCollection<string> selected, bool isMax)
    {
        foreach (var toggle in _toggleList)
            toggle.SetInteractable(!isMax || selected.Contains(toggle.InterestId));

        if (isMax)
            _tutorialNode.StopTutorial();
        else
            _tutorialNode.StartTutorial(persistent: selected.Count == 0);
    }

    /// <summary>Also disables the questions and the back key.</summary>
    public void ShowSearchScreen()
    {
        _steps.Interactable = false;
        OnEscape = null;
        _searchScreen.Active = true;
        _searchScreen.Alpha = 0;
        _searchScreen.FadeTo(1, ScreenFadeSeconds).Then(() => _steps.Active = false);
    }

    /// <param name="chatPics">The avatars of some characters that the player can meet.</param>
    public void ShowFoundPeople(IReadOnlyList<string> chatPics) => _searchScreen.ShowFaces(chatPics);

    /// <summary>Fades the whole popup out, so that the menu appears behind it.</summary>
    public Tween HideSearchScreen() => this.FadeTo(0, ScreenFadeSeconds);

    private void Show(Node screen, IReadOnlyList<Node> tiles)
    {
        _lastScreen = screen;
        screen.Active = true;

        // Disabled during the entrance, or the second half of a double tap would answer the next question.
        _steps.Interactable = false;
        Stage!.Frames.Run(async () =>
        {
            await Task.WhenAll(tiles.Select(tile => StartScale(tile).Task));
            _steps.Interactable = true;
        });
    }

    // The gender tiles are as wide as the page: with an overshoot they would reach beyond the screen.
    private Tween StartScale(Node element) => element.PopIn(Stage!.Random, element is GenderToggleView ? Easing.OutCubic : null);

    private InterestToggleView? FindFreeInterest() => _toggleList.FindAll(static toggle => !toggle.IsActive).GetRandomValue(Stage!.Random);

    private void OnValueChangedEvent(string interestId, bool on)
    {
        if (on)
            OnAddInterestEvent(interestId);
        else
            OnRemoveInterestEvent(interestId);
    }

    private void OnContinueTapEvent() => ContinueTapEvent?.Invoke();

    private void OnBackTapEvent() => BackTapEvent?.Invoke();

    private void OnSkipTapEvent() => SkipTapEvent?.Invoke();

    private void OnSelectPlayerGenderEvent(int option) => SelectPlayerGenderEvent?.Invoke(option);

    private void OnSelectMatchGenderEvent(int option) => SelectMatchGenderEvent?.Invoke(option);

    private void OnAddInterestEvent(string interestId) => AddInterestEvent?.Invoke(interestId);

    private void OnRemoveInterestEvent(string interestId) => RemoveInterestEvent?.Invoke(interestId);
}
