using Kestrune.Factory;

namespace Kestrune.Manager;

/// <summary>
/// Routes every analytics event to the services in its mask. Features call the method named after the event. Events are dropped before
/// <see cref="Initialize"/> and while the player has not consented.
/// </summary>
public sealed partial class AnalyticsManager
{
    private readonly ProgressManager _progressManager;
    private readonly ApplicationPauseManager _applicationPauseManager;
    private readonly AnalyticsServiceFactory _serviceFactory;
    private readonly QuendraAppsFlyer _attribution;
    private readonly GameDataManager _gameDataManager;
    private readonly QuendraDidomi _consent;
    private readonly Func<GameSceneManager> _gameSceneManager;
    private readonly IClock _clock;
    private readonly IFrames _frames;

    private IReadOnlyList<IAnalyticsService> _services = [];

    /// <param name="gameSceneManager">Resolved lazily, because some containers have no scenes.</param>
    public AnalyticsManager(
        ProgressManager progressManager,
        ApplicationPauseManager applicationPauseManager,
        AnalyticsServiceFactory serviceFactory,
        QuendraAppsFlyer attribution,
        GameDataManager gameDataManager,
        QuendraDidomi consent,
        Func<GameSceneManager> gameSceneManager,
        IClock clock,
        IFrames frames)
    {
        _progressManager = progressManager;
        _applicationPauseManager = applicationPauseManager;
        _serviceFactory = serviceFactory;
        _attribution = attribution;
        _gameDataManager = gameDataManager;
        _consent = consent;
        _gameSceneManager = gameSceneManager;
        _clock = clock;
        _frames = frames;
    }

    public static AnalyticsManager Instance => RunningGame.Get<AnalyticsManager>();

    private bool IsSending => _services.Count > 0 && _consent.AllowsReports;

    /// <summary>Called after the consent step. Only the first call counts.</summary>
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

    /// <summary>The service of exactly this type; null before <see cref="Initialize"/>.</summary>
    public static IAnalyticsService? GetService(AnalyticsType type) => Instance._services.FirstOrDefault(service => service.AnalyticsType == type);

    public static void CustomEvent(string name, AnalyticsType outlets)
    {
        foreach (var service in Instance.ServicesIn(outlets))
            service.CustomEvent(name);
    }

    /// <summary>Null values are left out.</summary>
    public static void CustomEvent(string name, IReadOnlyDictionary<string, object?> parameters, AnalyticsType outlets)
    {
        var given = new OrderedDictionary<string, object>(
            parameters.Where(static entry => entry.Value is not null).Select(static entry => KeyValuePair.Create(entry.Key, entry.Value!)));
        foreach (var service in Instance.ServicesIn(outlets))
            service.CustomEvent(name, given);
    }

    /// <summary>Sends an event that is not in the catalogue to the back end only.</summary>
    public static void LogFirebaseEvent(string name, IReadOnlyDictionary<string, object?> parameters) =>
        CustomEvent(name, parameters, AnalyticsType.FireBase);

    private IEnumerable<IAnalyticsService> ServicesIn(AnalyticsType outlets) => IsSending ? _services.Where(service => (service.AnalyticsType & outlets) != 0) : [];

    /// <summary>Pass one value for each of the event's parameters, in their order.</summary>
    private static void Send(AnalyticsEvent kind, params object?[] values)
    {
        if (values.Length != kind.Parameters.Count)
            throw new ArgumentException($"{kind.Name} has {kind.Parameters.Count} parameters, not {values.Length}.", nameof(values));

        SendAfter(kind, [], values);
    }

    /// <summary>For events that begin with shared blocks: <paramref name="parameters"/> holds those, and the values fill the event's last parameters.</summary>
    private static void SendAfter(AnalyticsEvent kind, OrderedDictionary<string, object?> parameters, params object?[] values)
    {
        foreach (var (index, name) in kind.Parameters.TakeLast(values.Length).Index())
        {
            if (name != AnalyticsParameters.Numbered)
                parameters.TryAdd(name, values[index]);
            else if (values[index] is IEnumerable<KeyValuePair<string, object?>> numbered)
                parameters.AddRange(numbered);
        }

        CustomEvent(kind.Name, parameters, kind.Outlets);
    }
}
