namespace Kestrune.Data.Settings;

/// <summary>Sets each service of the local cloud to work, to fail or to hang.</summary>
public sealed class CloudSettings
{
    /// <summary>The account sign-in with name and password.</summary>
    public CloudMode Accounts { get; set; }

    /// <summary>The installation's anonymous sign-in.</summary>
    public CloudMode BackEnd { get; set; }

    /// <summary>The database with the saves.</summary>
    public CloudMode Database { get; set; }

    /// <summary>The file store with the league.</summary>
    public CloudMode Files { get; set; }
}
