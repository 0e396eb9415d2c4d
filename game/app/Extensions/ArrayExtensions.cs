namespace Kestrune.Extensions;

public static class ArrayExtensions
{
    private static readonly Random Rand = new();

    /// <summary>The list must not be empty.</summary>
    /// <param name="random">The game's seeded generator, wherever a run must be reproducible. Without one the draw is unseeded.</param>
    public static T RandomElement<T>(this IReadOnlyList<T> items, Random? random = null) => items[(random ?? Rand).Next(items.Count)];

    public static string AsJoinString<T>(this IEnumerable<T> collection) => string.Join(' ', collection);
}
