namespace Kestrune.Manager;

/// <summary>
/// The remote config. The authored values are there at once; what is published replaces them when it has been
/// fetched, and nothing is fetched before the player has agreed to it.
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

    /// <summary>The service has closed: whoever is signed in there is signed out.</summary>
    public event Action? FirebaseQuitEvent;

    public void Initialize()
    {
        _authored = defaults.GetDictionary();
        IsInitialized = true;
        FirebaseConfigIsInitialized = true;
        FirebaseDefaultConfigInitializedEvent?.Invoke();
        FirebaseInitializedEvent?.Invoke();

        frames.Run(FetchAfterConsent);
    }

    public RemoteConfigValue GetFirebaseValue(FirebaseRemoteConfigEnums key) => GetFirebaseValue(key.ToString());

    /// <summary>The empty text for a key that nobody has ever set.</summary>
    public RemoteConfigValue GetFirebaseValue(string key) =>
        _published.TryGetValue(key, out var value) ? new(value) : GetDefaultValue(key);

    public RemoteConfigValue GetDefaultValue(string key) => new(_authored.GetValueOrDefault(key, ""));

    /// <summary>Fetches the published values once. If that fails, the earlier ones stay.</summary>
    public Task FetchDataAsync()
    {
        if (server.Fetch() is { } published)
        {
            _published = published;
            FirebaseConfigReceivedEvent?.Invoke();
        }

        return Task.CompletedTask;
    }

    public void OnFirebaseQuitEvent() => FirebaseQuitEvent?.Invoke();

    private async Task FetchAfterConsent()
    {
        if (await frames.Until(static () => PreferencesManager.GdprAccepted))
            await FetchDataAsync();
    }
}
