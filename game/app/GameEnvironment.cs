namespace Kestrune;

/// <summary>The game's start-up configuration: folders, device language and options.</summary>
public sealed record GameEnvironment
{
    /// <summary>The folder for saves, preferences and logs. Never inside the checkout.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The folder of the local cloud stand-in. It is separate from the data folder, so that another data folder can restore from it.</summary>
    public required string CloudFolder { get; init; }

    /// <summary>The content folder with books, tables, texts and pictures.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The device's language by its English name, as "English" or "Spanish".</summary>
    public string DeviceLanguage { get; init; } = "English";

    /// <summary>The deep link passed at start-up; empty if there is none.</summary>
    public string StartLink { get; init; } = "";

    public FeatureSet Features { get; init; } = FeatureSet.Shipped;

    public string Version { get; init; } = "1.0.0";

    /// <summary>Remote-config values to publish in addition to those in the cloud folder.</summary>
    public IReadOnlyDictionary<string, string> RemoteConfig { get; init; } = new Dictionary<string, string>();

    /// <summary>Loads content synchronously. This makes tests deterministic, but would stall frames in the real game.</summary>
    public bool LoadsAtOnce { get; init; }

    /// <summary>Seconds that each picture and book takes to load with <see cref="LoadsAtOnce"/>, to try what a slow disk does.</summary>
    public double LoadingSeconds { get; init; }

    /// <summary>Runs slow work on a background thread, or at once with <see cref="LoadsAtOnce"/>.</summary>
    public Task<T> RunInBackground<T>(Func<T> work) => LoadsAtOnce ? Task.FromResult(work()) : Task.Run(work);
}
