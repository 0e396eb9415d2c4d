/*
 * Holds the live progress record and controls how it is replaced. It starts with a placeholder,
 * and assigning PlayerProgressData installs a loaded record, adapts it to this device and only
 * then marks it as real. The account properties go straight to whichever record is current, so
 * they change with it. Nothing here writes to disk: AutoSave looks for changed records when a
 * frame ends and commits them. Initialize and LateDispose bracket the time in which the manager
 * reacts to game data and application pauses.
 */
namespace Kestrune.Manager;

/// <summary>
/// The one owner of the player's progress. Others read and change it through the operations here
/// and learn of changes through the events.
/// </summary>
public sealed partial class ProgressManager : IInitializable, ILateDisposable
{
    public const string PlayerProgressFilename = "player_progress";
    public const string LeagueBotsFilename = "BotsLeague";

    private readonly AssetBundleManager _assetBundleManager;
    private readonly SaveFiles _saveFiles;
    private readonly ResourcesManager _resourcesManager;
    private readonly GameDataManager _gameDataManager;
    private readonly SignalBus _signalBus;
    private readonly GameLanguages _gameLanguages;
    private readonly VipParams _vipParams;
    private readonly WheelRewardsData _wheelRewardsData;
    private readonly TutorialDecks _tutorialDecks;
    private readonly TicketsBalanceData _ticketsBalanceData;
    private readonly Translations _translations;
    private readonly ApplicationPauseManager _applicationPauseManager;
    private readonly IClock _clock;
    private readonly IFrames _frames;
    private readonly Random _random;

    /// <summary>
    /// Never null from the start, so the account properties work before a load. It is replaced as a
    /// whole, so code that keeps a reference across a load would go on changing the old record.
    /// </summary>
    private PlayerProgressData _playerProgressData = new();

    /// <summary>False while the record is the placeholder from before the first load, which must never be saved.</summary>
    private bool _hasPlayerProgress;

    public ProgressManager(
        AssetBundleManager assetBundleManager,
        SaveFiles saveFiles,
        ResourcesManager resourcesManager,
        GameDataManager gameDataManager,
        SignalBus signalBus,
        GameLanguages gameLanguages,
        VipParams vipParams,
        WheelRewardsData wheelRewardsData,
        TutorialDecks tutorialDecks,
        TicketsBalanceData ticketsBalanceData,
        Translations translations,
        ApplicationPauseManager applicationPauseManager,
        IClock clock,
        IFrames frames,
        Random random)
    {
        _assetBundleManager = assetBundleManager;
        _saveFiles = saveFiles;
        _resourcesManager = resourcesManager;
        _gameDataManager = gameDataManager;
        _signalBus = signalBus;
        _gameLanguages = gameLanguages;
        _vipParams = vipParams;
        _wheelRewardsData = wheelRewardsData;
        _tutorialDecks = tutorialDecks;
        _ticketsBalanceData = ticketsBalanceData;
        _translations = translations;
        _applicationPauseManager = applicationPauseManager;
        _clock = clock;
        _frames = frames;
        _random = random;
    }

    /// <summary>The live record. A cloud load installs the downloaded one here.</summary>
    public PlayerProgressData PlayerProgressData
    {
        get => _playerProgressData;
        set
        {
            _playerProgressData = value;
            // Only times marked as UTC are converted, so assigning the same record again shifts
            // nothing. In a zone two hours ahead of UTC, a daily reset stored as 22:00 UTC becomes
            // 00:00 local on the next day.
            _playerProgressData.UseLocalTimes(_clock.Zone);
            // Takes no argument, so the new record must already be in the field.
            ReturnLoveGameLives();
            // Comes last: if a step above throws during the first load, the record still counts as
            // a placeholder.
            _hasPlayerProgress = true;
        }
    }

    public string AccountName
    {
        get => _playerProgressData.AccountName;
        set => _playerProgressData.AccountName = value;
    }

    public string AccountEmail
    {
        get => _playerProgressData.AccountEmail;
        set => _playerProgressData.AccountEmail = value;
    }

    public string AccountUserId
    {
        get => _playerProgressData.AccountUserId;
        set
        {
            // They are states of one account's cloud save. In another account, one person's progress could replace the other's unasked.
            if (value != _playerProgressData.AccountUserId)
                CloudHistory = new();
            // Assigned after the comparison, which needs the old id. Setting the same id again
            // keeps the history.
            _playerProgressData.AccountUserId = value;
        }
    }

    public void Initialize()
    {
        // Call once per LateDispose: a second call would add each handler twice, and LateDispose
        // removes only one of them.
        _gameDataManager.GameDataInitializedEvent += DataManagerOnGameDataInitializedEvent;
        _applicationPauseManager.ApplicationPauseEvent += ApplicationPauseEvent;
    }

    public void LateDispose()
    {
        _gameDataManager.GameDataInitializedEvent -= DataManagerOnGameDataInitializedEvent;
        _applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;
    }
}
