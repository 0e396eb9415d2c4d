namespace Kestrune.Data.Settings;

/// <summary>
/// By what the outside services know this game: keys, secrets and ids. They are in no source and in no log. Whoever publishes
/// the game lays them into a file beside the folder `content`, which git ignores. The local stand-ins need none.
/// </summary>
public sealed class ServiceKeys
{
    public const string FileName = "settings.local.json";

    public string QuendraAppId { get; init; } = "";

    public string QuendraClientSecret { get; init; } = "";

    /// <summary>For signing in with an account from elsewhere.</summary>
    public string WebClientId { get; init; } = "";

    public string AppsFlyerDevKey { get; init; } = "";

    public string AppsFlyerAppId { get; init; } = "";

    public string DidomiApiKey { get; init; } = "";

    public string DidomiNoticeId { get; init; } = "";

    public string FlurryApiKey { get; init; } = "";

    public string IronSourceAppKey { get; init; } = "";

    public string TapjoySdkKey { get; init; } = "";

    public static ServiceKeys Read(GameEnvironment environment) =>
        SettingsFile.Read<ServiceKeys>(Path.Combine(environment.ContentFolder, "..", FileName));
}
