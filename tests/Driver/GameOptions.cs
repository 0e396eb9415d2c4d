namespace Kestrune.Testing;

/// <summary>The environment in which <see cref="GameDriver"/> starts the game.</summary>
public sealed record GameOptions
{
    /// <summary>A new temporary folder when null.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The folder of the local cloud; a new temporary folder when null.</summary>
    public string? CloudFolder { get; init; }

    /// <summary>The game's own content when null.</summary>
    public string? ContentFolder { get; init; }

    /// <summary>The wall clock at the start, with the player's zone.</summary>
    public DateTimeOffset Now { get; init; } = new(2026, 5, 12, 19, 30, 0, TimeSpan.FromHours(2));

    public int Seed { get; init; }

    /// <summary>The device's language.</summary>
    public string Language { get; init; } = "English";

    public bool Online { get; init; } = true;

    /// <summary>The window's size in pixels. Its shape decides how high the canvas is.</summary>
    public (int Width, int Height) Window { get; init; } = (540, 960);

    /// <summary>"ready", "none", "fail" or "closed early".</summary>
    public string Adverts { get; init; } = "ready";

    public IReadOnlyDictionary<string, string>? RemoteConfig { get; init; }

    /// <summary>What each picture and book takes to load. By default they are there at once.</summary>
    public double LoadingSeconds { get; init; }

    /// <summary>The switches of dormant features, as after `./play --with`.</summary>
    public IReadOnlyList<string> With { get; init; } = [];

    /// <summary>Test-only features, bound in addition to the game's.</summary>
    public IReadOnlyList<Feature> ExtraFeatures { get; init; } = [];

    /// <summary>Disposing the driver does not throw for logged errors. For programs that read <see cref="GameDriver.Errors"/> themselves.</summary>
    public bool AllowErrors { get; init; }
}
