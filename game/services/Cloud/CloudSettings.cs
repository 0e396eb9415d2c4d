namespace Kestrune.Data.Settings;

/// <summary>Tells each part of the cloud's local stand-in to work, to fail or to fall silent.</summary>
public sealed class CloudSettings
{
    /// <summary>The sign-in with name and password.</summary>
    public CloudMode Accounts { get; set; }

    /// <summary>The anonymous sign-in of the game itself.</summary>
    public CloudMode BackEnd { get; set; }

    /// <summary>The database with the saves.</summary>
    public CloudMode Database { get; set; }

    /// <summary>The file store with the league.</summary>
    public CloudMode Files { get; set; }
}
