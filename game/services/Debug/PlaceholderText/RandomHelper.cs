namespace PlaceholderText;

/// <summary>One random generator for each thread, each with a seed of its own.</summary>
public static class RandomHelper
{
    private static readonly ThreadLocal<Random> rng = new(static () => new Random(Interlocked.Increment(ref seedCounter)));

    private static int seedCounter = new Random().Next();

    public static Random Instance => rng.Value!;

    /// <summary>The minimum is inclusive and the maximum exclusive. Returns the minimum for an empty range.</summary>
    internal static int Next(int minimum, int maximum) => maximum <= minimum ? minimum : Instance.Next(minimum, maximum);
}
