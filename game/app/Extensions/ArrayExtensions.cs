namespace Kestrune.Extensions;

public static class ArrayExtensions
{
    /// <summary>The list must not be empty. Pass the game's seeded generator, so that runs are reproducible.</summary>
    public static T RandomElement<T>(this IReadOnlyList<T> items, Random random) => items[random.Next(items.Count)];

    public static string AsJoinString<T>(this IEnumerable<T> collection) => string.Join(' ', collection);
}
