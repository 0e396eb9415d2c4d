using System.Text.Json;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Walks through the three questions. Each answer counts at once; with the last one the right people are looked for.</summary>
public sealed class SelectInterestsPopupController(
    SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, TutorialParams tutorialParams, IFrames frames)
    : BasePopupController(signalBus, popupManager)
{
    private const int MaxInterestsCount = 5;
    private const int SkippedOption = 3;
    private const int FacesFound = 6;
    private const double SearchSeconds = 4;

    private static readonly Genders[] PlayerGenders = [Genders.Male, Genders.Female, Genders.Male, Genders.Male];
    private static readonly Genders[] MatchGenders = [Genders.Female, Genders.Male, Genders.Female, Genders.Female];

    private readonly List<string> _selectedInterestsList = [];
    private SelectInterestsViewPopup? _viewPopup;
    private List<string> _interestsList = [];
    private int _myGenderOptionSelected;
    private int _matchGenderOptionSelected;

    /// <summary>Interests, own gender, the others' gender.</summary>
    public int ScreenStep { get; private set; }

    public override void Initialize()
    {
        SignalBus.Subscribe<ShowSelectInterestPopupSignal>(GetPopup);
        _interestsList = JsonSerializer.Deserialize<List<string>>(tutorialParams.InterestsListJson) ?? [];
    }

    protected override void ShowPopupWindow()
    {
        ScreenStep = 0;
        _myGenderOptionSelected = 0;
        _matchGenderOptionSelected = 0;
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
        ShowStep(0, isBack: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.ContinueTapEvent += ViewPopupOnContinueTapEvent;
        _viewPopup.SkipTapEvent += ViewPopupOnSkipTapEvent;
        _viewPopup.BackTapEvent += ViewPopupOnBackTapEvent;
        _viewPopup.AddInterestEvent += ViewPopupOnAddInterestEvent;
        _viewPopup.RemoveInterestEvent += ViewPopupOnRemoveInterestEvent;
        _viewPopup.SelectPlayerGenderEvent += ViewPopupOnSelectPlayerGenderEvent;
        _viewPopup.SelectMatchGenderEvent += ViewPopupOnSelectMatchGenderEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.ContinueTapEvent -= ViewPopupOnContinueTapEvent;
        _viewPopup.SkipTapEvent -= ViewPopupOnSkipTapEvent;
        _viewPopup.BackTapEvent -= ViewPopupOnBackTapEvent;
        _viewPopup.AddInterestEvent -= ViewPopupOnAddInterestEvent;
        _viewPopup.RemoveInterestEvent -= ViewPopupOnRemoveInterestEvent;
        _viewPopup.SelectPlayerGenderEvent -= ViewPopupOnSelectPlayerGenderEvent;
        _viewPopup.SelectMatchGenderEvent -= ViewPopupOnSelectMatchGenderEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
    }

    private async void GetPopup(ShowSelectInterestPopupSignal signal)
    {
        if (await GetView<SelectInterestsViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }

    private void ShowStep(int step, bool isBack)
    {
        _viewPopup!.HideLastScreenAnimation();
        switch (step)
        {
            case 0:
                ShowSelectInterest(isBack);
                break;
            case 1:
                _viewPopup.ShowSelectMyGenderAnimation();
                break;
            default:
                _viewPopup.ShowSelectMatchGenderAnimation();
                break;
        }
    }

    private void ShowSelectInterest(bool isBack)
    {
        if (!isBack)
        {
            _selectedInterestsList.Clear();
            _viewPopup!.InitInterestsList(_interestsList);
            UpdateInterests();
        }

        _viewPopup!.ShowSelectInterestAnimation();
    }

    private void UpdateInterests()
    {
        var count = _selectedInterestsList.Count;
        _viewPopup!.SetButtonState(count > 0);
        _viewPopup.UpdateTutorialState(_selectedInterestsList, count == MaxInterestsCount);
        _viewPopup.UpdateCounter(count, MaxInterestsCount);
    }

    private void ViewPopupOnAddInterestEvent(string interestId)
    {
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

    private void ViewPopupOnContinueTapEvent() => Answer(_selectedInterestsList, _myGenderOptionSelected, _matchGenderOptionSelected);

    private void ViewPopupOnSkipTapEvent() => Answer([], SkippedOption, SkippedOption);

    private void ViewPopupOnBackTapEvent() => ShowStep(--ScreenStep, isBack: true);

    /// <summary>Only the answer to the open question counts.</summary>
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

        var view = _viewPopup!;
        view.ShowSearchScreen();
        progressManager.SelectGender();
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_gender_partner_choice);
        view.ShowFoundPeople([.. progressManager.GetProfilesMyGenderStory().Take(FacesFound).Select(static profile => profile.ChatPic)]);

        if (await frames.Delay(SearchSeconds, view.Lifetime.Token) && await view.HideSearchScreen())
            view.Close();
    }

    private void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
