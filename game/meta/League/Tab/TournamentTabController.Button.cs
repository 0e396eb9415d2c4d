/*
 * Translates the league's status into the state of the tab bar button. SubscribeButton attaches
 * the button and routes level-independent triggers here, and nearly every path ends in
 * RefreshButton, which reads the status afresh. The profile page can hide the button for a while
 * through _isShowButton.
 */
namespace Kestrune.Controllers;

/// <summary>Makes the tab bar's League button follow the league's status, and says why there is no table when it is tapped too early.</summary>
public sealed partial class TournamentTabController
{
    /// <summary>
    /// False from HideButton until SetShowButton. Meanwhile RefreshButton still updates the timer
    /// and highlight but does not bring the button back.
    /// </summary>
    private bool _isShowButton = true;

    private bool IsActiveButton => progressManager.StatusLeague is not (StatusLeague.NotAvailable or StatusLeague.WaitStart or StatusLeague.PlayOffline);

    /// <summary>
    /// This status also counts as active, so ShowButton(true, true) gives full brightness with a
    /// lock and no timer.
    /// </summary>
    private bool IsBlockButton => progressManager.StatusLeague == StatusLeague.WaitStartNewLeague;

    private void SubscribeButton()
    {
        // Must come first: the handlers below reach view methods that use the attached button.
        view.AttachButton(mainScreenView.FindButton(MenuTabs.League)!);
        var profile = mainScreenView.ProfileTab;
        profile.EditProfileButtonTapEvent += HideButton;
        profile.SettingsButtonTapEvent += HideButton;
        profile.TabDeactivateEvent += SetShowButton;
        profile.OpenMainScreenEvent += SetShowButton;
        mainScreenView.StartEvent += RefreshButton;
        mainScreenView.ClickLeagueEvent += ClickLeagueEvent;
        signalBus.Subscribe<LoadDataServer>(LoadData);
    }

    private void LoadData(LoadDataServer signal)
    {
        if (signal.IsUpdate)
            RefreshButton();
    }

    private void PlayerLevelUpEvent()
    {
        if (progressManager.PlayerLevel == progressManager.OpenLeagueLevel)
            SetShowButton();
    }

    private void HideButton()
    {
        _isShowButton = false;
        view.HideButton();
    }

    private void SetShowButton()
    {
        _isShowButton = true;
        RefreshButton();
    }

    private void RefreshButton()
    {
        var hasWeek = IsActiveButton && !IsBlockButton;
        // Marks the week as seen before the highlight is worked out below, so an open tab is not
        // highlighted.
        if (IsTabOpen && hasWeek)
            PreferencesManager.IsOpenLeagueTab = true;
        if (_isShowButton)
            view.ShowButton(IsActiveButton, IsBlockButton);
        // Without a running week the countdown is left alone; ShowButton hides it.
        if (hasWeek)
            view.InitTimerButton(leagueManager.TimeToFinish);
        view.SetHighlightLegueButtonState(hasWeek && !PreferencesManager.IsOpenLeagueTab);
    }

    /// <summary>The main screen opens the page in any case.</summary>
    private void ClickLeagueEvent()
    {
        if (!network.IsNetworkAvailable || progressManager.StatusLeague is StatusLeague.WaitStart or StatusLeague.PlayOffline)
            signalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoInternet });
        else if (!progressManager.isOpenLeague)
            signalBus.Fire<ShowDidNotReachLevelLeaguePopupSignal>();
        else if (IsBlockButton)
            signalBus.Fire<ShowWaitNextLeaguePopupSignal>();
    }
}
