namespace Kestrune.Controllers;

/// <summary>The start of the menu, and the popups that come by themselves once nothing else is open.</summary>
public sealed partial class MainScreenController
{
    private const int MinuteMilliseconds = 60000;

    /// <summary>The day on which the daily reward was last offered. Null after it has been collected.</summary>
    private DateTime? _dailyOfferDate;

    private async Task StartGame()
    {
        var stop = _lifetime.Token;
        await popupManager.HideSceneLoader();
        if (!await frames.Until(() => progressManager.IsProgressLoaded, stop))
            return;

        if (PreferencesManager.IsAppFirstLaunch)
            WelcomePlayer();
        if (!progressManager.WheelFirstRewardReceived)
            progressManager.AddWheelBonusEnergy();

        if (!await popupManager.WaitForTurn(() => gameDataManager.GameDataInitialized, stop))
            return;

        await assetsDownloadPopupController.CheckAssets(skipVersion: false);
        if (_lifetime.Ended)
            return;

        gameTaskManager.AddSceneTask(
            new(() => clock.Local() > progressManager.NextDayDate, progressManager.ResetDailyConditions, MinuteMilliseconds, looped: true), GameScenes.Menu);

        if (progressManager.FirstTutorialFinished)
            view.ShowTab(MenuTabs.Match);
        else if (!await tutorialController.StartTutorial())
            return;

        // After a room date a chat already covers the menu, and the page has read its texts in the story's language. It reopens in the player's.
        if (!IsMenuCurrent)
            view.DeactivateCurrentTab();

        await RunStartSteps();
        if (_lifetime.Ended)
            return;

        AddTasks();
        alerts.Update();
        CheckEventsStart();
        adsController.Initialize();
    }

    private async Task RunStartSteps()
    {
        foreach (var step in startSteps.TakeWhile(_ => !_lifetime.Ended))
        {
            try
            {
                await step.RunAtMenuStart(_lifetime.Token);
            }
            catch (Exception error)
            {
                // An exception in one feature must not block the daily reward and the adverts.
                Log.Error($"{step.GetType().Name} failed at the menu's start", error);
            }
        }
    }

    private void WelcomePlayer()
    {
        progressManager.Language = translations.CurrentLanguage;
        progressManager.SetStartCurrencyCount();
        PreferencesManager.IsAppFirstLaunch = false;
    }

    private void AddTasks()
    {
        frames.Run(OfferDailyRewards);
        if (progressManager.IsShowTotem)
            AddMenuTask(new(() => progressManager.IsGetPrizeTotem, alerts.UpdateAlertProfile, MinuteMilliseconds, looped: true));

        if (!progressManager.IsBankAdsFreeCoinsAvailable)
            AddMenuTask(new(() => progressManager.IsBankAdsFreeCoinsAvailable && IsMenuCurrent, alerts.UpdateShopAlert));
        if (!progressManager.IsBankAdsFreeGiftsAvailable)
            AddMenuTask(new(() => progressManager.IsBankAdsFreeGiftsAvailable && IsMenuCurrent, alerts.UpdateShopAlert));
    }

    /// <summary>Offers each reward that is due. If the player dismisses it, it is offered again on the next day.</summary>
    private async Task OfferDailyRewards()
    {
        while (await popupManager.WaitForTurn(IsDue, _lifetime.Token))
        {
            _dailyOfferDate = clock.Local().Date;
            signalBus.Fire(new ShowDailyPopupSignal { MainScreenView = view });

            // Left open past midnight and then dismissed, it has been offered on the new day too.
            if (await popupManager.WaitForTurn(_lifetime.Token) && _dailyOfferDate is not null)
                _dailyOfferDate = clock.Local().Date;
        }

        bool IsDue() => IsMenuCurrent && clock.Local() is var now && now > progressManager.NextDailyDate && now.Date != _dailyOfferDate
            && view.GetMenuTabs() != MenuTabs.League && dailyRewardPopup.CanOpen;
    }

    private void AddMenuTask(GameTask task) => gameTaskManager.AddSceneTask(task, GameScenes.Menu);

    private void ProgressManagerOnDailyRewardReceived() => _dailyOfferDate = null;

    /// <summary>Announces the juice bar once, when enough characters for it are matched.</summary>
    private void CheckBarUnlocked() => frames.Run(async () =>
    {
        // Checked again: every change of tab can queue the announcement, and the player may have found the bar meanwhile.
        if (IsBarNew() && await popupManager.WaitForTurn(() => IsMenuCurrent, _lifetime.Token) && IsBarNew())
            signalBus.Fire<ShowJuiceUnlockedPopupSignal>();

        bool IsBarNew() => juiceBar.IsUnlocked && !PreferencesWrapper.Exists(BarUnlockedKey);
    });

    /// <summary>Announces the start or the end of the holiday event.</summary>
    private void CheckEventsStart() => frames.Run(async () =>
    {
        if (await popupManager.WaitForTurn(_lifetime.Token) && progressManager.IsShowStartEvent)
            signalBus.Fire<EventsUnLockSignal>();
        if (await popupManager.WaitForTurn(_lifetime.Token) && progressManager.IsShowStopEvent)
            signalBus.Fire<EventsFinishSignal>();
    });
}
