namespace Kestrune.Bench;

/// <summary>The command line of <c>bench/tour</c>.</summary>
internal sealed record TourOptions
{
    public int Width { get; init; } = 540;

    public int Height { get; init; } = 960;

    /// <summary>Rounds are repeated until this time is over. There is always one.</summary>
    public double Minutes { get; init; }

    /// <summary>The stops to visit after the first session; all if empty.</summary>
    public string[] Only { get; init; } = [];

    /// <summary>Frames that take more milliseconds than this are printed one by one.</summary>
    public double Slow { get; init; } = double.PositiveInfinity;

    public static TourOptions Parse(string[] args) => args.Chunk(2).Aggregate(new TourOptions(), static (options, pair) => pair switch
    {
        ["--size", var size] when size.Split('x') is [var width, var height] => options with { Width = int.Parse(width), Height = int.Parse(height) },
        ["--minutes", var minutes] => options with { Minutes = double.Parse(minutes) },
        ["--only", var stops] => options with { Only = stops.Split(',') },
        ["--slow", var milliseconds] => options with { Slow = double.Parse(milliseconds) },
        _ => throw new ArgumentException("Usage: bench/tour [--size 1080x1920] [--minutes 20] [--only wheel,date] [--slow MILLISECONDS]"),
    });
}
