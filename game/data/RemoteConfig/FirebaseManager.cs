namespace Kestrune.Manager;

/// <summary>
/// The remote config. The authored defaults are available at once, and published values replace them after a fetch. Nothing is fetched before the
/// player has accepted the privacy terms.
/// </summary>
public sealed class FirebaseManager(RemoteConfigDefaultDataAsset defaults, RemoteConfigServer server, IFrames frames)
    : IInitializable
{
    private Dictionary<string, string> _authored = [];
    private Dictionary<string, string> _published = [];

    public bool IsInitialized { get; private set; }

    /// <summary>Values can be read.</summary>
    public bool FirebaseConfigIsInitialized { get; private set; }

    /// <summary>Published values have replaced the earlier ones.</summary>
    public event Action? FirebaseConfigReceivedEvent;

    public event Action? FirebaseDefaultConfigInitializedEvent;

    public event Action? FirebaseInitializedEvent;

    /// <summary>The service has shut down; the account is signed out in response.</summary>
    public event Action? FirebaseQuitEvent;

    public void Initialize()
    {
        IsInitialized = true;
        frames.Run(PrepareRemoteConfig);
    }

    public RemoteConfigValue GetFirebaseValue(FirebaseRemoteConfigEnums key) => GetFirebaseValue(key.ToString());

    /// <summary>An unknown key reads as the empty text.</summary>
    public RemoteConfigValue GetFirebaseValue(string key) =>
        _published.TryGetValue(key, out var value) ? new(value) : GetDefaultValue(key);

    public RemoteConfigValue GetDefaultValue(string key) => new(_authored.GetValueOrDefault(key, ""));

    /// <summary>Fetches the published values once. If that fails, the earlier ones stay.</summary>
    public Task FetchDataAsync()
    {
        FetchComplete(server.Fetch());
        return Task.CompletedTask;
    }

    public void OnFirebaseQuitEvent() => FirebaseQuitEvent?.Invoke();

    private async Task PrepareRemoteConfig()
    {
        _authored = defaults.GetDictionary();
        FirebaseConfigIsInitialized = true;
        OnFirebaseDefaultConfigInitializedEvent();
        OnFirebaseInitializedEvent();

        // There is only one fetch per run, so wait until the device is online.
        if (await frames.Until(() => PreferencesManager.GdprAccepted && server.IsReachable))
            await FetchDataAsync();
    }

    /// <param name="published">Null when the fetch has failed.</param>
    private void FetchComplete(Dictionary<string, string>? published)
    {
        if (published is null)
            return;

        _published = published;
        OnFirebaseConfigReceivedEvent();
    }

    private void OnFirebaseConfigReceivedEvent() => FirebaseConfigReceivedEvent?.Invoke();

    private void OnFirebaseInitializedEvent() => FirebaseInitializedEvent?.Invoke();

    private void OnFirebaseDefaultConfigInitializedEvent() => FirebaseDefaultConfigInitializedEvent?.Invoke();
}
