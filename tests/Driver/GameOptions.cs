namespace Kestrune.Testing;

/// <summary>The world that a tested game wakes up in.</summary>
public sealed record GameOptions
{
    /// <summary>A fresh one when null.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The stand-in for the cloud; a fresh one when null.</summary>
    public string? CloudFolder { get; init; }

    /// <summary>The wall clock at the start, with the player's zone.</summary>
    public DateTimeOffset Now { get; init; } = new(2026, 5, 12, 19, 30, 0, TimeSpan.FromHours(2));

    public int Seed { get; init; }

    /// <summary>The device's.</summary>
    public string Language { get; init; } = "English";

    public bool Online { get; init; } = true;

    /// <summary>"ready", "none", "fail" or "closed early".</summary>
    public string Adverts { get; init; } = "ready";

    public IReadOnlyDictionary<string, string>? RemoteConfig { get; init; }

    /// <summary>The switches of dormant features, as after `./play --with`.</summary>
    public IReadOnlyList<string> With { get; init; } = [];

    /// <summary>Features that a test brings itself, besides the game's.</summary>
    public IReadOnlyList<Feature> ExtraFeatures { get; init; } = [];

    /// <summary>Disposing the driver does not throw for logged errors. For programs that read <see cref="GameDriver.Errors"/> themselves.</summary>
    public bool AllowErrors { get; init; }
}
