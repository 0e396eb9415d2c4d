namespace Kestrune;

/// <summary>What the game gets from outside: where it may write, where its content lies, what the device says of itself.</summary>
public sealed record GameEnvironment
{
    /// <summary>Saves, preferences, logs. Never the checkout.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The local stand-in for the cloud. Outside the data folder, so that a second one can restore from it.</summary>
    public required string CloudFolder { get; init; }

    /// <summary>The folder `content` with books, tables, texts and pictures.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The device's language by its English name, as "English" or "Spanish".</summary>
    public string DeviceLanguage { get; init; } = "English";

    /// <summary>The link that the game was opened with; empty when the player just wants to play.</summary>
    public string StartLink { get; init; } = "";

    public FeatureSet Features { get; init; } = FeatureSet.Shipped;

    public string Version { get; init; } = "1.0.0";

    /// <summary>Values of the remote config that are published from the start, besides those in the cloud folder.</summary>
    public IReadOnlyDictionary<string, string> RemoteConfig { get; init; } = new Dictionary<string, string>();

    /// <summary>Content is there in the moment it is asked for. A test sees the same on every run; a player would see the game stall.</summary>
    public bool LoadsAtOnce { get; init; }
}
