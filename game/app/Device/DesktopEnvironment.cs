namespace Kestrune;

/// <summary>Finds the data folders and the system language on a desktop.</summary>
internal static class DesktopEnvironment
{
    /// <summary>Overrides the data folder, for example to simulate a second device.</summary>
    private const string DataVariable = "KESTRUNE_DATA";

    /// <summary>Overrides the folder of the local cloud stand-in. By default all data folders share one.</summary>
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

    private static string FindFolder(string variable, string usualName)
    {
        if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } named)
            return Path.GetFullPath(named);

        try
        {
            return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), usualName);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new IOException(
                $"{error.Message} Your progress is kept there. Make the folder writable, and start the game again.", error);
        }
    }

    private static string LanguageName(string? code) => code switch
    {
        "es" => "Spanish",
        "de" => "German",
        null or "en" => "English",
        _ => code,
    };
}
