namespace Kestrune.Extensions;

public static class ArrayExtensions
{
    /// <summary>From a list that is never empty. Drawn from the game's one generator, so that a seed repeats an evening.</summary>
    public static T RandomElement<T>(this IReadOnlyList<T> items, Random random) => items[random.Next(items.Count)];

    public static string AsJoinString<T>(this IEnumerable<T> collection) => string.Join(' ', collection);
}
