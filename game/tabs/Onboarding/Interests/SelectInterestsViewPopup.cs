/*
 * Holds three question pages, an idle hint and a search screen, and passes taps and choices on as
 * events without deciding what comes next. The controller first has the interest tiles created,
 * then for each step hides the last page and shows another; _lastScreen remembers which one, for
 * hiding it and for the back key. After the last answer ShowSearchScreen covers the questions,
 * ShowFoundPeople adds faces to it and HideSearchScreen fades out the whole popup.
 */
namespace Kestrune.Views.Popups;

/// <summary>Asks for interests, own gender and match gender on three screens, and then shows the search screen.</summary>
public sealed class SelectInterestsViewPopup : BasePopupView
{
    private const int Steps = 3;
    private const int MostInterests = 12;
    private const double ScreenFadeSeconds = 0.5;

    /// <summary>
    /// The same tiles as in the grid, kept here to find them by id, to disable them and to pick one
    /// for the hint.
    /// </summary>
    private readonly List<InterestToggleView> _toggleList = [];
    private readonly Grid _interests = new() { Columns = 3, Cell = new(0, 98), Spacing = 10, Width = Length.Fill };
    private readonly GendersView _selectMyGenderScreen = GendersView.OfPlayer();
    private readonly GendersView _selectPartnerGenderScreen = GendersView.OfMatches();
    private readonly QuestionPage _interestsPage;
    private readonly QuestionPage _myGenderPage;
    private readonly QuestionPage _partnerGenderPage;
    private readonly Container _steps;
    private readonly SearchView _searchScreen;
    private readonly InterestHintView _tutorialNode;
    /// <summary>
    /// Null until the first page is shown, hence the null checks where it is used.
    /// </summary>
    private QuestionPage? _lastScreen;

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
                    _interestsPage = new QuestionPage(
                        new StepHeader(0, Steps, "loc_choose_your_interests", "loc_choose_your_interests_text", counts: true),
                        new ScrollView
                        {
                            // Wider than the tiles, so that their shadows are not cut off.
                            Width = Length.Fill, Height = Length.Fill, MaxSize = new(maxHeight: 438), Anchor = Anchor.Center,
                            Margin = new(-Sizes.PageMargin, 0), Padding = new(Sizes.PageMargin, 8),
                            Children = [_interests],
                        }),
                    _myGenderPage = new QuestionPage(new StepHeader(1, Steps, "loc_select_my_gender_title", "loc_select_my_gender_text"), _selectMyGenderScreen),
                    _partnerGenderPage = new QuestionPage(
                        new StepHeader(2, Steps, "loc_select_match_person_gender_title", "loc_select_match_person_gender_text"), _selectPartnerGenderScreen),
                ],
            },
            _tutorialNode = new InterestHintView(FindFreeInterest),
            _searchScreen = new SearchView(),
        ];

        // The three pages have buttons of their own but share these handlers. The events do not
        // say which page was answered; the controller knows it from its step.
        foreach (var page in new[] { _interestsPage, _myGenderPage, _partnerGenderPage })
        {
            page.ContinueEvent += OnContinueTapEvent;
            page.Header.BackEvent += OnBackTapEvent;
            page.Header.SkipEvent += OnSkipTapEvent;
        }

        _selectMyGenderScreen.SelectEvent += OnSelectPlayerGenderEvent;
        _selectPartnerGenderScreen.SelectEvent += OnSelectMatchGenderEvent;
        // Looks up the page when the key is pressed, so one listener serves all the pages.
        // ShowSearchScreen removes it.
        OnEscape += () => _lastScreen?.Header.GoBack();
    }

    public override Node? InnerPage => _lastScreen;

    public void UpdateCounter(int totalCount, int maxCount) => _interestsPage.Header.Count = $"{totalCount}/{maxCount}";

    /// <summary>Interests beyond the twelfth are not shown.</summary>
    public void InitInterestsList(IEnumerable<string> interests)
    {
        // Only adds tiles, so it may run once per popup; a second call would show each interest
        // twice.
        foreach (var interest in interests.Take(MostInterests))
        {
            var toggle = new InterestToggleView();
            toggle.SetData(interest);
            // Attached before SelectInterests turns any tile on, so that restored interests reach
            // the controller just like tapped ones.
            toggle.ValueChangedEvent += OnValueChangedEvent;
            // Shakes the counter, which reads 5/5 at that moment and so explains why the tap was
            // refused.
            toggle.RefusedEvent += _interestsPage.Header.ShakeCount;
            _toggleList.Add(toggle);
            _interests.Add(toggle);
        }
    }

    /// <summary>Turns these on, as taps would.</summary>
    public void SelectInterests(IEnumerable<string> interests)
    {
        // An id without a tile, for example one that lies beyond the twelfth, is passed over.
        foreach (var interest in interests)
            _toggleList.Find(toggle => toggle.InterestId == interest)?.On = true;
    }

    /// <inheritdoc cref="GendersView.Select"/>
    public void SelectMyGender(int option) => _selectMyGenderScreen.Select(option);

    /// <inheritdoc cref="GendersView.Select"/>
    public void SelectMatchGender(int option) => _selectPartnerGenderScreen.Select(option);

    /// <summary>
    /// Through CanContinue this also makes Skip the default for Enter while nothing is chosen.
    /// </summary>
    public void SetButtonState(bool enabled) => _interestsPage.CanContinue = enabled;

    public void ShowSelectInterestAnimation() => Show(_interestsPage, _toggleList);

    public void ShowSelectMyGenderAnimation() => Show(_myGenderPage, _selectMyGenderScreen.Children);

    public void ShowSelectMatchGenderAnimation() => Show(_partnerGenderPage, _selectPartnerGenderScreen.Children);

    public void HideLastScreenAnimation()
    {
        // The hint points at interest tiles, so it must not go on once their page is hidden.
        _tutorialNode.StopTutorial();
        _lastScreen?.Active = false;
    }

    /// <summary>At the maximum, disables the other interests and stops the idle hint. Below it, restarts the hint.</summary>
    public void UpdateTutorialState(IReadOnlyCollection<string> selected, bool isMax)
    {
        // Chosen tiles stay usable at the maximum, so that one can be taken back. With 5 of 12
        // chosen, the other 7 are disabled; after one is removed, all 12 work again.
        foreach (var toggle in _toggleList)
            toggle.SetInteractable(!isMax || selected.Contains(toggle.InterestId));

        // With nothing chosen the hint is persistent and comes back after later touches. With one
        // to four chosen, a touch no longer restarts it once the hand has been shown; only a new
        // change of the selection does.
        if (isMax)
            _tutorialNode.StopTutorial();
        else
            _tutorialNode.StartTutorial(persistent: selected.Count == 0);
    }

    /// <summary>Also disables the questions and the back key.</summary>
    public void ShowSearchScreen()
    {
        // The questions stop reacting at once, so that the last one cannot be answered twice, but
        // they stay visible until the search screen has covered them.
        _steps.Interactable = false;
        OnEscape = null;
        // Activating it also starts the ripples.
        _searchScreen.Active = true;
        _searchScreen.Alpha = 0;
        _searchScreen.FadeTo(1, ScreenFadeSeconds).Then(() => _steps.Active = false);
    }

    /// <param name="chatPics">The avatars of some characters that the player can meet.</param>
    public void ShowFoundPeople(IReadOnlyList<string> chatPics) => _searchScreen.ShowFaces(chatPics);

    /// <summary>Fades the whole popup out, so that the menu appears behind it.</summary>
    public Tween HideSearchScreen() => this.FadeTo(0, ScreenFadeSeconds);

    /// <summary>
    /// Does not hide the page before it. HideLastScreenAnimation has to run first, while
    /// _lastScreen still refers to that page.
    /// </summary>
    private void Show(QuestionPage page, IReadOnlyList<Node> tiles)
    {
        _lastScreen = page;
        page.Active = true;
        foreach (var tile in tiles)
            StartScale(tile);
    }

    // The gender tiles are as wide as the page: with an overshoot they would reach beyond the screen.
    private void StartScale(Node element) => element.PopIn(Stage!.Random, element is GenderToggleView ? Easing.OutCubic : null);

    /// <summary>
    /// The hint calls this when its wait ends, not when it starts, so the random pick is among the
    /// tiles that are off at that moment.
    /// </summary>
    private InterestToggleView? FindFreeInterest() => _toggleList.FindAll(static toggle => !toggle.IsActive).GetRandomValue(Stage!.Random);

    /// <summary>
    /// Splits the tile's one event into two, so that the controller can add or remove without
    /// checking a flag.
    /// </summary>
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

    /// <summary>
    /// The controller subscribes before it preselects everybody, so that choice also passes through
    /// here and is remembered like a tap.
    /// </summary>
    private void OnSelectMatchGenderEvent(int option) => SelectMatchGenderEvent?.Invoke(option);

    private void OnAddInterestEvent(string interestId) => AddInterestEvent?.Invoke(interestId);

    private void OnRemoveInterestEvent(string interestId) => RemoveInterestEvent?.Invoke(interestId);
}
