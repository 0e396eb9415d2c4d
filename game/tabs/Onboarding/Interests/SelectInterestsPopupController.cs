/*
 * Drives three questions with ScreenStep as the state. Choices arrive as events from the view and
 * wait in fields; Continue and Skip both go through Answer, which stores the answer of the current
 * step and moves on, while Back shows the earlier page again. The last answer opens the search
 * screen, rebuilds the pools behind it and closes the popup after a wait. Initialize has to run
 * before the first popup, because it reads the list of interests.
 */
using System.Text.Json;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Walks through the three questions. Each answer is stored at once; the last one rebuilds the pools of characters.</summary>
public sealed class SelectInterestsPopupController(
    SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, TutorialParams tutorialParams, IFrames frames)
    : PopupController<ShowSelectInterestPopupSignal, SelectInterestsViewPopup>(signalBus, popupManager)
{
    private const int MaxInterestsCount = 5;
    /// <summary>
    /// The position of everybody in GendersView.OfMatches; reordering the options there means
    /// changing this too.
    /// </summary>
    private const int EverybodyOption = 2;
    /// <summary>
    /// One past the three tiles, so GendersView.Select finds nothing to turn on, yet still a valid
    /// index into both tables below.
    /// </summary>
    private const int SkippedOption = 3;
    private const int FacesFound = 6;
    private const double SearchSeconds = 4;

    /// <summary>
    /// Indexed by option: man, woman, other, skipped. The last two store Male as well, so only the
    /// option saved beside it tells them from the first.
    /// </summary>
    private static readonly Genders[] PlayerGenders = [Genders.Male, Genders.Female, Genders.Male, Genders.Male];
    /// <summary>
    /// Indexed by option: women, men, everybody, skipped. Here the last two share Female with the
    /// first, and again the option makes the difference.
    /// </summary>
    private static readonly Genders[] MatchGenders = [Genders.Female, Genders.Male, Genders.Female, Genders.Female];

    private readonly List<string> _selectedInterestsList = [];
    private List<string> _interestsList = [];
    private int _myGenderOptionSelected;
    private int _matchGenderOptionSelected;

    /// <summary>0 interests, 1 own gender, 2 match gender.</summary>
    public int ScreenStep { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        // A JSON null becomes an empty list, but malformed JSON throws.
        _interestsList = JsonSerializer.Deserialize<List<string>>(tutorialParams.InterestsListJson) ?? [];
    }

    protected override void Prepare(SelectInterestsViewPopup view, ShowSelectInterestPopupSignal signal)
    {
        ScreenStep = 0;
        // GendersView turns its first tile on silently, without an event, so this field has to
        // start at the same option.
        _myGenderOptionSelected = 0;
        view.ContinueTapEvent += ViewPopupOnContinueTapEvent;
        view.SkipTapEvent += ViewPopupOnSkipTapEvent;
        view.BackTapEvent += ViewPopupOnBackTapEvent;
        view.AddInterestEvent += ViewPopupOnAddInterestEvent;
        view.RemoveInterestEvent += ViewPopupOnRemoveInterestEvent;
        view.SelectPlayerGenderEvent += ViewPopupOnSelectPlayerGenderEvent;
        view.SelectMatchGenderEvent += ViewPopupOnSelectMatchGenderEvent;
        // Comes after the subscriptions, so that a changed tile reports back and updates the
        // field. A stored 3, for skipped, matches no tile and leaves the first one on.
        view.SelectMyGender(progressManager.GenderOption);

        // Selected beforehand, so that a hurried player misses nobody.
        view.SelectMatchGender(EverybodyOption);
        ShowStep(0, isBack: false);
    }

    private void ShowStep(int step, bool isBack)
    {
        View.HideLastScreenAnimation();
        switch (step)
        {
            case 0:
                ShowSelectInterest(isBack);
                break;
            case 1:
                View.ShowSelectMyGenderAnimation();
                break;
            default:
                View.ShowSelectMatchGenderAnimation();
                break;
        }
    }

    private void ShowSelectInterest(bool isBack)
    {
        // On the way back the tiles and the choices are still there. Filling the list again would
        // add every tile a second time.
        if (!isBack)
        {
            _selectedInterestsList.Clear();
            View.InitInterestsList(_interestsList);
            // Needed even though each selected tile triggers it again: with no stored interests no
            // tile would report, and the counter, the button and the hint would not be set.
            UpdateInterests();

            // Not empty when the game was closed between the questions.
            View.SelectInterests(progressManager.PlayerProgressData.Interests ?? []);
        }

        View.ShowSelectInterestAnimation();
    }

    private void UpdateInterests()
    {
        // The count decides everything the page shows: at 0 Continue is off, from 1 it is on, and
        // at 5 the tiles not chosen are disabled.
        var count = _selectedInterestsList.Count;
        View.SetButtonState(count > 0);
        View.UpdateTutorialState(_selectedInterestsList, count == MaxInterestsCount);
        View.UpdateCounter(count, MaxInterestsCount);
    }

    private void ViewPopupOnAddInterestEvent(string interestId)
    {
        // An interest reported twice is counted once.
        if (!_selectedInterestsList.Contains(interestId))
            _selectedInterestsList.Add(interestId);
        UpdateInterests();
    }

    private void ViewPopupOnRemoveInterestEvent(string interestId)
    {
        _selectedInterestsList.Remove(interestId);
        UpdateInterests();
    }

    private void ViewPopupOnSelectPlayerGenderEvent(int option) => _myGenderOptionSelected = option;

    private void ViewPopupOnSelectMatchGenderEvent(int option) => _matchGenderOptionSelected = option;

    /// <summary>
    /// Hands over all three choices; Answer uses the one that fits the step.
    /// </summary>
    private void ViewPopupOnContinueTapEvent() => Answer(_selectedInterestsList, _myGenderOptionSelected, _matchGenderOptionSelected);

    private void ViewPopupOnSkipTapEvent() => Answer([], SkippedOption, SkippedOption);

    private void ViewPopupOnBackTapEvent() => ShowStep(--ScreenStep, isBack: true);

    /// <summary>Commits the one argument that belongs to the current step.</summary>
    private void Answer(List<string> interests, int playerOption, int matchOption)
    {
        switch (ScreenStep)
        {
            case 0:
                OnSelectInterests(interests);
                break;
            case 1:
                OnSelectPlayerGender(playerOption);
                break;
            default:
                // The only step that waits, so it runs as a task on the frames while the other two
                // finish within the tap.
                frames.Run(() => OnSelectMatchGender(matchOption));
                break;
        }
    }

    private void OnSelectInterests(List<string> interests)
    {
        progressManager.SetInterests(interests);
        ShowStep(++ScreenStep, isBack: false);
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_interests_choice);
    }

    private void OnSelectPlayerGender(int option)
    {
        progressManager.SetGender(PlayerGenders[option], option);
        ShowStep(++ScreenStep, isBack: false);
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_gender_player_choice);
    }

    private async Task OnSelectMatchGender(int option)
    {
        progressManager.SetMatchGender(MatchGenders[option], option);
        progressManager.CompleteTutorialStep(2);

        // Held in a local, so that the code after the wait closes this view even if View has
        // changed by then.
        var view = View;
        view.ShowSearchScreen();
        // Runs before the profiles are read below, so that the faces come from the rebuilt pools.
        // Take shows fewer than six if there are fewer.
        progressManager.SelectGender();
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_gender_partner_choice);
        view.ShowFoundPeople([.. progressManager.GetProfilesMyGenderStory().Take(FacesFound).Select(static profile => profile.ChatPic)]);

        // If the view's lifetime ends during the wait, Delay yields false and neither the fade nor
        // Close follows. Otherwise Close waits until the fade is complete.
        if (await frames.Delay(SearchSeconds, view.Lifetime.Token) && await view.HideSearchScreen())
            view.Close();
    }
}
