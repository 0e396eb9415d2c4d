/*
 * Drives the love game from loading to the return to the wheel, as asynchronous sequences started
 * through frames.Run. StartScene loads the figure and the stages, pays an owed reward, shows the
 * offers and then gives the player control, after which each bow tap runs Shoot. Raycasts are
 * blocked while a sequence is at work, and the branch that resumes play has to unblock them. Steps
 * that may outlast the scene go through InScene, which cancels their sequence once LateDispose has
 * ended the lifetime.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers;

/// <summary>Runs the love game's scene: its start, the offers, the change to the next person and the way out.</summary>
public sealed partial class LoveGameSceneController(
    GameDataManager gameDataManager,
    ProgressManager progressManager,
    SignalBus signalBus,
    LoveGameView view,
    AssetBundleManager assetBundleManager,
    GameSceneManager gameSceneManager,
    PopupManager popupManager,
    ApplicationPauseManager applicationPauseManager,
    LoveGameExit exit,
    IFrames frames,
    Random random) : BaseSceneController
{
    private const double PersonFadeSeconds = 2;
    private const double DialogSeconds = 3.5;

    /// <summary>Up to this resolution a figure's small sheet is sharp. It takes a third of the memory.</summary>
    private const float SmallSheetPixelsPerUnit = 1.65f;

    private readonly Lifetime _lifetime = new();
    private readonly PhraseBag _phrases = new(gameDataManager.LoveGameData.Phrases, random);
    private LoveGamePersonView? _person;
    private Lifetime? _showDialog;
    /// <summary>
    /// True until the player first gets control, so that the analytics can tell an offer made on
    /// entry from one made after play.
    /// </summary>
    private bool _isStartGame = true;
    private string _currentPerson = "";

    public override GameScenes SceneType => GameScenes.LoveGame;

    private LoveGameData Data => gameDataManager.LoveGameData;

    public override void Initialize() => frames.Run(StartScene);

    public override void LateDispose()
    {
        _lifetime.Dispose();
        _showDialog?.Dispose();
        popupManager.PopupOpenEvent -= PopupOpenEvent;
        // Removing a handler that was never added does nothing, so this also holds if StartScene
        // stopped before it subscribed.
        applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;
    }

    /// <summary>The person starts hidden. Without a figure the game is played all the same.</summary>
    public async Task LoadActivePerson()
    {
        _currentPerson = progressManager.CurentPersonLoveGame;
        _person?.Dispose();
        // Cleared before the load, so that calls through the null-conditional operator skip the
        // disposed figure while the next one is loading.
        _person = null;

        // Without a stage the comparison with null is false, and the full sheet is loaded.
        var isSmallWindow = view.Stage?.PixelsPerUnit <= SmallSheetPixelsPerUnit;
        var figure = await assetBundleManager.GetResource<SkeletonData>(isSmallWindow ? $"{_currentPerson}_small" : _currentPerson);
        // The scene may have been unloaded during the load, and the view must not be given a
        // figure after that.
        _lifetime.Token.ThrowIfCancellationRequested();
        if (figure is null)
            return;

        _person = view.SetPerson(figure, Data.Persons.Find(person => person.PersonTemplate == _currentPerson)?.SettingsEffects ?? []);
        _person.OnTabPerson += OnTabPerson;
    }

    /// <summary>Brings on the next person. The caller starts the pointer.</summary>
    public async Task RestartGame()
    {
        await WaitForPopups();
        // Reached either with the ladder completed or with the time run out. Only the second case
        // needs the notice.
        if (!progressManager.IsMaxProgress())
            await ShowPopup(new ShowFinishLoveGamePopupSignal());

        // Must precede the two calls below: LoadActivePerson reads the saved person, and InitGame
        // needs that person for the stages and the skin.
        progressManager.RestartLoveGame();
        popupManager.ShowSceneLoader();
        try
        {
            await LoadActivePerson();
            InitGame();
            _ = view.ActivePanel(true, 0);
            await Wait(seconds: 1);
        }
        finally
        {
            // Also runs when the wait above is cancelled, so the loader does not stay on screen.
            await popupManager.HideSceneLoader();
        }

        await InScene(_person?.SetActiveFade(true, PersonFadeSeconds));
    }

    public void ResumeGame()
    {
        // Shows the lives again, since an offer may have changed them after InitGame.
        view.InitScoreSettings(progressManager.LivesLoveGameCount, progressManager.MaxLivesLoveGame);
        if (progressManager.IsTutorialLoveGamePassed)
            view.ResumePointer();
        else
            view.StartTutorial();
    }

    public void ExitGame() => frames.Run(async () =>
    {
        _ = _person?.SetActiveFade(false, 1);
        // If the scene is unloaded during the fade, this throws, and the wheel is not loaded a
        // second time.
        await InScene(view.ActivePanel(false, 0.5));
        await exit.ReturnToWheel();
    });

    /// <summary>The key of the person's next line; empty if there are none.</summary>
    public string GetRandomPhrase() => _phrases.Draw();

    private async Task StartScene()
    {
        gameSceneManager.AddSceneController(this);
        view.BlockRaycast(true);
        view.ActivePanel(false, 0).Finish();
        popupManager.PopupOpenEvent += PopupOpenEvent;
        // The stage lookups fall back on the last entry of the list, which an empty one does not
        // have.
        if (Data.Persons.Count == 0 || Data.Persons.Exists(static person => person.StageBalances.Count == 0))
        {
            Log.Error("The love game cannot be played: it needs persons, each with at least one stage.");
            await Wait(seconds: 1);
            ExitGame();
            return;
        }

        var background = await assetBundleManager.GetSprite("lovegame_background");
        await LoadActivePerson();
        InitGame();
        // Attached only after InitGame, because Shoot needs the stages to be loaded.
        view.BownTapEvent += BowTapEvent;

        await InScene(view.SetBack(background, ImageAlign.Center));
        _ = view.ActivePanel(true, 1);
        await InScene(_person?.SetActiveFade(true, PersonFadeSeconds));
        // Comes before a possible restart, which replaces the person and the stages that the owed
        // reward is looked up in.
        await PayPendingReward();

        if (progressManager.IsShowOfferLoveGame)
        {
            await WaitForPopups();
            await ShowPopup(new ShowLoveGameExtensionOfferPopupPopupSignal { Callback = BuyExtensionOffer });
            // If the time is still up after the popup has closed, the game is left. After the last
            // chance it goes on to the restart below instead.
            if (progressManager.IsFinishLoveGame && !progressManager.IsLastChanceBuyOffer())
            {
                ExitGame();
                return;
            }
        }

        if (progressManager.IsFinishLoveGame)
            await RestartGame();

        if (progressManager.LivesLoveGameCount > 0)
        {
            _isStartGame = false;
            view.BlockRaycast(false);
            ResumeGame();
        }
        else
        {
            OfferLives();
        }

        // Subscribed last, so a pause during the start sequence does not reach PauseLoveGame.
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseEvent;
    }

    private void OfferLives() => signalBus.Fire(new ShowLoveGameOfferPopupPopupSignal { Callback = BuyOffer });

    private void BuyOffer(bool isBuy) => frames.Run(async () =>
    {
        // Logged before the lifetime check, so the answer is recorded even if the scene has gone.
        AnalyticsManager.LoveGamePackClose(isBuy, _isStartGame);
        if (_lifetime.Ended)
            return;

        if (!isBuy)
        {
            ExitGame();
            return;
        }

        _isStartGame = false;
        // Brings back the panel that PopupOpenEvent faded out when the offer opened.
        await InScene(view.FadePanel(true, 1));
        ResumeGame();
        view.BlockRaycast(false);
    });

    private void BuyExtensionOffer(bool isBuy)
    {
        // Repeating the setup passes the finish date to the view again, so the timer shows the
        // extended time.
        if (isBuy && !_lifetime.Ended)
            InitGame();
    }

    private void PopupOpenEvent(Type popup)
    {
        view.HideDialog();
        if (popup == typeof(LoveGameOfferViewPopup))
            _ = view.FadePanel(false, 1);
    }

    private void OnTabPerson() => frames.Run(async () =>
    {
        // The popup test comes first, so that no phrase is drawn from the bag without being shown.
        if (popupManager.IsPopupOpened || GetRandomPhrase() is not { Length: > 0 } phrase)
            return;

        // Ends the previous phrase's delay, which would otherwise hide the new one too early.
        _showDialog?.Dispose();
        _showDialog = new();
        view.ShowDialog(Localization.Get(phrase));
        if (await frames.Delay(DialogSeconds, _showDialog.Token))
            view.HideDialog();
    });

    private void ApplicationPauseEvent(bool isPause)
    {
        if (isPause && gameSceneManager.GetCurrentScene() == GameScenes.LoveGame && !progressManager.IsMaxProgress())
            progressManager.PauseLoveGame();
    }

    /// <summary>The popup's controller asks for its turn first, so this wait ends only after the popup has closed.</summary>
    private Task ShowPopup<TSignal>(TSignal signal)
    {
        signalBus.Fire(signal);
        return WaitForPopups();
    }

    private Task WaitForPopups() => InScene(popupManager.WaitForTurn(_lifetime.Token));

    private Task Wait(double seconds) => InScene(frames.Delay(seconds, _lifetime.Token));

    private Task InScene(Tween? tween) => InScene(tween?.Task);

    /// <summary>Awaits a step, and cancels the sequence that it belongs to if the scene has been unloaded meanwhile.</summary>
    private async Task InScene(Task? step)
    {
        await (step ?? Task.CompletedTask);
        // A bool returned by the step is lost in the conversion to Task, so the lifetime is asked
        // directly.
        if (_lifetime.Ended)
            throw new OperationCanceledException();
    }
}
