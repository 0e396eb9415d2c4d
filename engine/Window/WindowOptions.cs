namespace Kestrune.Engine;

public sealed record WindowOptions
{
    public string Title { get; init; } = "";

    /// <summary>In desktop units. Reduced if the desktop is smaller.</summary>
    public int Width { get; init; } = 540;

    public int Height { get; init; } = 960;

    /// <summary>Frames per second. Null follows the display up to 60; 0 is unlimited, for benchmarks.</summary>
    public double? FrameRate { get; init; }

    /// <summary>"cpu" or "gl" forces software or GPU rendering; any other value selects automatically.</summary>
    public string? Renderer { get; init; } = Environment.GetEnvironmentVariable("KESTRUNE_RENDERER");
}
