using Kestrune.Factory;

namespace Kestrune.Manager;

/// <summary>
/// Every report of the game goes through here to the outlets that its kind names. Features call the method named after what
/// has happened. Before the start, and while the player has not agreed, reports reach nobody.
/// </summary>
public sealed partial class AnalyticsManager
{
    private readonly ProgressManager _progressManager;
    private readonly ApplicationPauseManager _applicationPauseManager;
    private readonly AnalyticsServiceFactory _serviceFactory;
    private readonly AnalyticsUserData _userData;
    private readonly GameDataManager _gameDataManager;
    private readonly QuendraDidomi _consent;
    private readonly Func<GameSceneManager> _gameSceneManager;
    private readonly IClock _clock;
    private readonly IFrames _frames;

    private IReadOnlyList<IAnalyticsService> _services = [];

    /// <param name="gameSceneManager">Asked for when it is needed: progress is also reported where there are no scenes.</param>
    public AnalyticsManager(
        ProgressManager progressManager,
        ApplicationPauseManager applicationPauseManager,
        AnalyticsServiceFactory serviceFactory,
        AnalyticsUserData userData,
        GameDataManager gameDataManager,
        QuendraDidomi consent,
        Func<GameSceneManager> gameSceneManager,
        IClock clock,
        IFrames frames)
    {
        _progressManager = progressManager;
        _applicationPauseManager = applicationPauseManager;
        _serviceFactory = serviceFactory;
        _userData = userData;
        _gameDataManager = gameDataManager;
        _consent = consent;
        _gameSceneManager = gameSceneManager;
        _clock = clock;
        _frames = frames;
    }

    public static AnalyticsManager Instance => RunningGame.Get<AnalyticsManager>();

    private bool IsHeard => _services.Count > 0 && _consent.AllowsReports;

    /// <summary>Once a run, when the player has been asked for consent.</summary>
    public void Initialize()
    {
        if (_services.Count > 0)
            return;

        _progressManager.ProgressLoadedEvent += ProgressManagerOnProgressLoadedEvent;
        _progressManager.OnCurrencyEarnedEvent += ResourceMovementFb;
        _progressManager.OnCurrencySpendEvent += ResourceMovementFb;
        _services = _serviceFactory.Create();
        foreach (var service in _services)
            service.Initialize();
        _applicationPauseManager.ApplicationQuit += EndSession;
        _applicationPauseManager.ApplicationPauseEvent += paused => _frames.Run(() => PauseSession(paused));
        if (_progressManager.IsProgressLoaded)
            ProgressManagerOnProgressLoadedEvent();
    }

    /// <summary>The one outlet with this bit; none before the start.</summary>
    public static IAnalyticsService? GetService(AnalyticsType type) => Instance._services.FirstOrDefault(service => service.AnalyticsType == type);

    public static void CustomEvent(string name, AnalyticsType outlets) => CustomEvent(name, new Dictionary<string, object?>(), outlets);

    /// <summary>What has no value is left out.</summary>
    public static void CustomEvent(string name, IReadOnlyDictionary<string, object?> parameters, AnalyticsType outlets)
    {
        var manager = Instance;
        if (!manager.IsHeard)
            return;

        var given = new OrderedDictionary<string, object>(
            parameters.Where(static entry => entry.Value is not null).Select(static entry => KeyValuePair.Create(entry.Key, entry.Value!)));
        foreach (var service in manager._services)
        {
            if ((service.AnalyticsType & outlets) != 0)
                service.CustomEvent(name, given);
        }
    }

    /// <summary>An event that the sender names itself, for the back end's analytics alone.</summary>
    public static void LogFirebaseEvent(string name, IReadOnlyDictionary<string, object?> parameters) =>
        CustomEvent(name, parameters, AnalyticsType.FireBase);

    /// <summary>The values stand in the order of the event's parameters. One that is missing is left out.</summary>
    private static void Send(AnalyticsEvent kind, params ReadOnlySpan<object?> values)
    {
        if (values.Length != kind.Parameters.Count)
            throw new ArgumentException($"{kind.Name} has {kind.Parameters.Count} parameters, not {values.Length}.", nameof(values));

        var parameters = new OrderedDictionary<string, object?>();
        for (var i = 0; i < values.Length; i++)
        {
            if (kind.Parameters[i] != AnalyticsKeys.Numbered)
                parameters.TryAdd(kind.Parameters[i], values[i]);
            else if (values[i] is IEnumerable<KeyValuePair<string, object>> more)
                foreach (var (name, value) in more)
                    parameters.TryAdd(name, value);
        }

        CustomEvent(kind.Name, parameters, kind.Outlets);
    }
}
