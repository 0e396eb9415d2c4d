namespace Kestrune.Engine;

public sealed record WindowOptions
{
    public string Title { get; init; } = "";

    /// <summary>In the system's units; smaller if the desktop is.</summary>
    public int Width { get; init; } = 540;

    public int Height { get; init; } = 960;

    /// <summary>Frames a second; null follows the display up to 60, 0 is without limit, for measurements.</summary>
    public double? FrameRate { get; init; }

    /// <summary>"cpu" or "gl" forces one way of drawing; anything else chooses.</summary>
    public string? Renderer { get; init; } = Environment.GetEnvironmentVariable("KESTRUNE_RENDERER");
}
