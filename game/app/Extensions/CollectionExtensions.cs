namespace Kestrune.Extensions;

public static class CollectionExtensions
{
    /// <summary>Adds missing keys; existing keys keep their values.</summary>
    public static void AddRange<TKey, TValue>(this IDictionary<TKey, TValue> source, IEnumerable<KeyValuePair<TKey, TValue>> collection)
    {
        foreach (var (key, value) in collection ?? throw new ArgumentNullException(nameof(collection), "Collection is null"))
            source.TryAdd(key, value);
    }

    public static List<T> Clone<T>(this IEnumerable<T> listToClone) => [.. listToClone];

    /// <summary>The element after this one, or default after the last.</summary>
    public static T? FindNext<T>(this IList<T> list, T item)
    {
        var index = list.IndexOf(item);
        return index >= 0 && index + 1 < list.Count ? list[index + 1] : default;
    }

    /// <summary>The element after this one, wrapping around at the end.</summary>
    public static T? FindNextCircled<T>(this IList<T> list, T item)
    {
        var index = list.IndexOf(item);
        return index >= 0 ? list[(index + 1) % list.Count] : default;
    }

    /// <summary>Returns default for an empty collection.</summary>
    public static T? GetRandomValue<T>(this IReadOnlyCollection<T> collection, Random random) =>
        collection.Count > 0 ? collection.ElementAt(random.Next(collection.Count)) : default;

    /// <summary>Returns default for an empty list.</summary>
    public static T? Random<T>(this IReadOnlyList<T> list, Random random) => list.Count > 0 ? list.RandomElement(random) : default;

    /// <summary>The elements with these ids, in the order of the ids.</summary>
    public static IEnumerable<T> OrderBySequence<T, TId>(this IEnumerable<T> source, IEnumerable<TId> order, Func<T, TId> idSelector)
        where TId : notnull
    {
        var elements = source.ToDictionary(idSelector);
        foreach (var id in order)
            yield return elements[id];
    }

    /// <summary>The elements at these indices, in this order.</summary>
    public static IEnumerable<T> OrderBySequence<T>(this IList<T> source, IEnumerable<int> order) => order.Select(index => source[index]);

    public static void Shuffle<T>(this IList<T> list, Random random)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            var other = random.Next(last + 1);
            (list[last], list[other]) = (list[other], list[last]);
        }
    }

    /// <summary>Sets the alpha of the image's tint and keeps its colour.</summary>
    public static Image SetAlpha(this Image image, float value)
    {
        image.Tint = image.Tint.WithAlpha((byte)MathF.Round(Math.Clamp(value, 0, 1) * 255));
        return image;
    }
}
