namespace Kestrune;

/// <summary>Where a player's things lie on a desktop, and which language its system speaks.</summary>
internal static class DesktopEnvironment
{
    /// <summary>Names another data folder, for a second player or a trial.</summary>
    private const string DataVariable = "KESTRUNE_DATA";

    /// <summary>Names another stand-in for the cloud. Without it all data folders share one, as devices do.</summary>
    private const string CloudVariable = "KESTRUNE_CLOUD";

    public static GameEnvironment Create(string? startLink)
    {
        return new()
        {
            DataFolder = FindFolder(DataVariable, "Kestrune"),
            CloudFolder = FindFolder(CloudVariable, "Kestrune-cloud"),
            ContentFolder = ContentFolder.Find(),
            StartLink = startLink ?? "",
            DeviceLanguage = LanguageName(SystemLanguage.Find()),
        };
    }

    private static string FindFolder(string variable, string usualName) =>
        Environment.GetEnvironmentVariable(variable) is { Length: > 0 } named
            ? Path.GetFullPath(named)
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), usualName);

    private static string LanguageName(string? code) => code switch
    {
        "es" => "Spanish",
        "de" => "German",
        null or "en" => "English",
        _ => code,
    };
}
