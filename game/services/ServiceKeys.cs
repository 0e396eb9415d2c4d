namespace Kestrune.Data.Settings;

/// <summary>
/// The game's keys, secrets and ids at the outside services. They are never in the source or in a log: they are read from a file beside
/// the folder `content`, which git ignores. The local stand-ins need none.
/// </summary>
public sealed class ServiceKeys
{
    public const string FileName = "settings.local.json";

    /// <summary>The game's app id at the publisher.</summary>
    public string QUENDRA_APP_ID { get; init; } = "";

    /// <summary>The game's app secret at the publisher.</summary>
    public string CLIENT_SECRET { get; init; } = "";

    /// <summary>The OAuth client id of the account sign-in.</summary>
    public string WEB_CLIENT_ID { get; init; } = "";

    public string AppsFlyerDevKey { get; init; } = "";

    public string AppsFlyerAppId { get; init; } = "";

    public string DidomiAppKey { get; init; } = "";

    public string DidomiNoticeKey { get; init; } = "";

    public string FlurryApiKey { get; init; } = "";

    /// <summary>The ad network's app key.</summary>
    public string AppKey { get; init; } = "";

    /// <summary>The offerwall's SDK key.</summary>
    public string AppSdkKey { get; init; } = "";

    public static ServiceKeys Read(GameEnvironment environment) =>
        SettingsFile.Read<ServiceKeys>(Path.Combine(environment.ContentFolder, "..", FileName));
}
