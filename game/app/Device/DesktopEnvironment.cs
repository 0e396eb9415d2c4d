namespace Kestrune;

/// <summary>Where a player's things lie on a desktop, and which language its system speaks.</summary>
internal static class DesktopEnvironment
{
    /// <summary>Names another data folder, for a second player or a trial.</summary>
    private const string DataVariable = "KESTRUNE_DATA";

    public static GameEnvironment Create(string? startLink)
    {
        var data = Environment.GetEnvironmentVariable(DataVariable) is { Length: > 0 } named
            ? Path.GetFullPath(named)
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Kestrune");

        return new()
        {
            DataFolder = data,
            CloudFolder = data + "-cloud",
            ContentFolder = ContentFolder.Find(),
            StartLink = startLink ?? "",
            DeviceLanguage = LanguageName(SystemLanguage.Find()),
        };
    }

    private static string LanguageName(string? code) => code switch
    {
        "es" => "Spanish",
        "de" => "German",
        null or "en" => "English",
        _ => code,
    };
}
