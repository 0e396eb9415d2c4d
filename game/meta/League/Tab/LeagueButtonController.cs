/*
 * Every event that touches the button ends in a fresh look at the league's status. The signals,
 * the main screen's start and the tab's opening lead to Refresh, which reads the present values
 * and takes nothing from the event itself. The profile page's events set _isShowButton, which
 * Refresh obeys. A tap changes no status here: it only picks a message popup, or none when there
 * is a week to show.
 */
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Makes the tab bar's League button follow the league's status, and says why there is no table when it is tapped too early.</summary>
public sealed class LeagueButtonController(
    MainScreenView mainScreenView,
    TournamentTabView tab,
    ProgressManager progressManager,
    LeagueManager leagueManager,
    CheckNetworkReachability network,
    SignalBus signalBus) : IInitializable
{
    private readonly LeagueButtonView _view = new(mainScreenView.FindButton(MenuTabs.League)!);
    private bool _isShowButton = true;

    /// <summary>
    /// Also true in WaitStartNewLeague, where the button is active and blocked at once. Refresh
    /// therefore needs both properties to tell whether there is a week.
    /// </summary>
    private bool IsActiveButton => progressManager.StatusLeague is not (StatusLeague.NotAvailable or StatusLeague.WaitStart or StatusLeague.PlayOffline);

    private bool IsBlockButton => progressManager.StatusLeague == StatusLeague.WaitStartNewLeague;

    public void Initialize()
    {
        var profile = mainScreenView.ProfileTab;
        profile.EditProfileButtonTapEvent += HideButton;
        profile.SettingsButtonTapEvent += HideButton;
        profile.TabDeactivateEvent += SetShowButton;
        profile.OpenMainScreenEvent += SetShowButton;
        mainScreenView.StartEvent += Refresh;
        mainScreenView.ClickLeagueEvent += ClickLeagueEvent;
        tab.TabActivateEvent += Refresh;
        signalBus.Subscribe<UpdateStatusLeague>(Refresh);
        signalBus.Subscribe<UpdateLeague>(Refresh);
        signalBus.Subscribe<LoadDataServer>(Refresh);
    }

    private void HideButton()
    {
        // Without the flag, the next league signal would bring the button back while the profile
        // page has it hidden.
        _isShowButton = false;
        _view.HideButton();
    }

    private void SetShowButton()
    {
        _isShowButton = true;
        Refresh();
    }

    private void Refresh()
    {
        var hasWeek = IsActiveButton && !IsBlockButton;
        // Has to come before the highlight is worked out below, so that opening the tab puts it
        // out in the same pass. FinishLeague clears the flag again.
        if (tab.Active && hasWeek)
            PreferencesManager.IsOpenLeagueTab = true;
        if (_isShowButton)
            _view.ShowButton(IsActiveButton, IsBlockButton);
        if (hasWeek)
            _view.InitTimerButton(leagueManager.TimeToFinish);
        _view.SetHighlightLegueButtonState(hasWeek && !PreferencesManager.IsOpenLeagueTab);
    }

    /// <summary>The main screen opens the page in any case.</summary>
    private void ClickLeagueEvent()
    {
        // The connection comes first: offline, even a player below the needed level gets the
        // NoInternet message.
        if (!network.IsNetworkAvailable || progressManager.StatusLeague is StatusLeague.WaitStart or StatusLeague.PlayOffline)
            signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoInternet });
        else if (!progressManager.isOpenLeague)
            signalBus.Fire<ShowDidNotReachLevelLeaguePopupSignal>();
        else if (IsBlockButton)
            signalBus.Fire<ShowWaitNextLeaguePopupSignal>();
    }
}
