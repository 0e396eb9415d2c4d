namespace Kestrune.Data.Settings;

public sealed class SupportSettings
{
    /// <summary>If empty, the settings have no support row.</summary>
    public string SupportEmail { get; set; } = "";

    /// <summary>Typed as the player's name, in any letter case, it opens the log console. Empty for no console.</summary>
    public string ConsoleAccessCode { get; set; } = "";
}
