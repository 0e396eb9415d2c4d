using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>
/// Leads a new player through the first session: name, interests and genders, the welcome gift, the first deck.
/// Each step is saved as soon as it is done, and a restart resumes at the first unfinished one.
/// </summary>
public sealed partial class TutorialController(
    SignalBus signalBus,
    ProgressManager progressManager,
    MainScreenView mainScreenView,
    TutorialParams tutorialParams,
    PopupManager popupManager,
    AnalyticsManager analyticsManager,
    IFrames frames,
    IClock clock) : IInitializable, ILateDisposable
{
    private const int NameStep = 0;
    private const int WelcomeStep = 1;
    private const int InterestsStep = 2;
    private const int RewardStep = 3;
    private const int DeckStep = 4;
    private const double DeckPauseSeconds = 0.5;
    private const int FirstDailyRewardMinutes = 5;

    private readonly Lifetime _lifetime = new();

    public void Initialize() => signalBus.Subscribe<ShowMatchPopupSignal>(OnShowMatchPopup);

    /// <summary>Returns false if the menu was unloaded meanwhile.</summary>
    public async Task<bool> StartTutorial()
    {
        if (progressManager.FirstTutorialFinished)
            return true;

        Subscribe();
        mainScreenView.ShowHeaderButtons(false);
        if (progressManager.FirstTutorialStepFinished(NameStep))
            mainScreenView.VeilCurtain();
        if (!await PlaySteps())
            return false;

        Finish();
        return true;
    }

    public void LateDispose()
    {
        Unsubscribe();
        _lifetime.Dispose();
    }

    private void Subscribe()
    {
        progressManager.SelectPlayerNameEvent += ProgressManagerOnSelectPlayerNameEvent;
        progressManager.RewardReceivedEvent += ProgressManagerOnRewardReceivedEvent;
        progressManager.TutorialFinishedEvent += Unsubscribe;
    }

    private void Unsubscribe()
    {
        progressManager.SelectPlayerNameEvent -= ProgressManagerOnSelectPlayerNameEvent;
        progressManager.RewardReceivedEvent -= ProgressManagerOnRewardReceivedEvent;
        progressManager.TutorialFinishedEvent -= Unsubscribe;
    }

    private async Task<bool> PlaySteps() =>
        await PlayStep(NameStep, signalBus.Fire<ShowSelectNamePopupSignal>)
        && await PlayStep(WelcomeStep, () => progressManager.CompleteTutorialStep(WelcomeStep))
        && await PlayStep(InterestsStep, signalBus.Fire<ShowSelectInterestPopupSignal>)
        && await PlayStep(RewardStep, GiveReward)
        && (progressManager.FirstTutorialStepFinished(DeckStep) || await DealFirstDeck());

    private async Task<bool> PlayStep(int step, Action begin)
    {
        do
        {
            // Repeats if another popup has closed the step's popup, or the tutorial would be stuck.
            if (!progressManager.FirstTutorialStepFinished(step))
                begin();
            if (!await popupManager.WaitForTurn(_lifetime.Token))
                return false;
        }
        while (!progressManager.FirstTutorialStepFinished(step));
        return true;
    }

    private void GiveReward() =>
        signalBus.Fire(new ShowRewardPopupSignal { RewardType = RewardType.NewPlayer, CurrencyPrices = tutorialParams.NewPlayerRewards });

    private async Task<bool> DealFirstDeck()
    {
        if (!await frames.Delay(DeckPauseSeconds, _lifetime.Token))
            return false;

        // Saved together, so that closing the game during the pause does not lose the deck.
        progressManager.CompleteTutorialStep(DeckStep);
        GenerateTutorialProfilesDeckNew();
        progressManager.SaveDailyDate(clock.Local().AddMinutes(FirstDailyRewardMinutes));
        analyticsManager.AuthFb();

        // The next step opens the page, which is enough for a frame of its own.
        return await frames.Next(_lifetime.Token);
    }

    private void GenerateTutorialProfilesDeckNew() => progressManager.RequestProfileCards(MatchProfilePackType.tutorial_pack, raiseEvent: true);

    private void Finish()
    {
        mainScreenView.ShowHeaderButtons(true);
        signalBus.Fire(new SwitchTabSignal { MenuTab = MenuTabs.Match });
        progressManager.SetFirstTutorialFinished();
    }

    private void ProgressManagerOnSelectPlayerNameEvent(string name)
    {
        if (progressManager.FirstTutorialStepFinished(NameStep))
            return;

        progressManager.CompleteTutorialStep(NameStep);
        mainScreenView.VeilCurtain();
    }

    /// <summary>Raised for each part of the gift. Completing the step at the end of the frame saves it together with all of them.</summary>
    private void ProgressManagerOnRewardReceivedEvent(CurrencyPrice reward) => frames.Run(async () =>
    {
        if (await frames.End(_lifetime.Token))
            progressManager.CompleteTutorialStep(RewardStep);
    });
}
