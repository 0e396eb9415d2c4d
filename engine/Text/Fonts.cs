using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>
/// The typefaces of the program. They never change once loaded, so every game of the process shares them.
/// The first family that is added is the default one.
/// </summary>
public static class Fonts
{
    private static readonly Lock Gate = new();
    private static readonly Dictionary<(string Family, int Weight), SKTypeface> Faces = [];
    private static readonly List<Lazy<SKTypeface?>> Fallbacks = [];
    private static readonly HashSet<string> FallbackPaths = [];
    private static readonly ConcurrentDictionary<(string Family, int Weight), SKTypeface> Found = new();
    private static readonly ConcurrentDictionary<int, SKTypeface?> FoundByCharacter = new();
    private static string? _defaultFamily;

    /// <summary>Loads a typeface. Adding the same one again does nothing.</summary>
    public static void Add(string family, int weight, string path)
    {
        lock (Gate)
        {
            if (Faces.ContainsKey((family, weight)))
                return;

            if (Load(path) is not { } face)
                return;

            Faces.Add((family, weight), face);
            _defaultFamily ??= family;
            Found.Clear();
        }
    }

    /// <summary>A font for characters that the families lack; the file is read when the first such character is shown.</summary>
    public static void AddFallback(string path)
    {
        lock (Gate)
        {
            if (!FallbackPaths.Add(path))
                return;

            Fallbacks.Add(new Lazy<SKTypeface?>(() => Load(path)));
            FoundByCharacter.Clear();
        }
    }

    /// <summary>The nearest weight of the family, or of the default family where that name is unknown.</summary>
    public static SKTypeface Find(string? family, int weight) =>
        Found.GetOrAdd((family ?? "", weight), static key =>
        {
            lock (Gate)
            {
                if (_defaultFamily is null)
                    return SKTypeface.Default;

                var known = Faces.Keys.Any(face => face.Family == key.Family) ? key.Family : _defaultFamily;
                return Faces.Where(face => face.Key.Family == known).MinBy(face => Math.Abs(face.Key.Weight - key.Weight)).Value;
            }
        });

    /// <summary>The first fallback font that has this character.</summary>
    public static SKTypeface? FindFor(int character) =>
        FoundByCharacter.GetOrAdd(character, static wanted =>
        {
            // Line ends and direction marks have no picture in any font.
            if (wanted < ' ' || wanted is >= 0x200B and <= 0x200F or >= 0x2028 and <= 0x202E or >= 0x2060 and <= 0x206F or 0xFEFF)
                return null;

            Lazy<SKTypeface?>[] fallbacks;
            lock (Gate)
                fallbacks = [.. Fallbacks];
            foreach (var fallback in fallbacks)
            {
                if (fallback.Value is { } face && Has(face, wanted))
                    return face;
            }

            return null;
        });

    private static bool Has(SKTypeface face, int character)
    {
        using var font = new SKFont(face);
        return font.ContainsGlyph(character);
    }

    private static SKTypeface? Load(string path)
    {
        var face = File.Exists(path) ? SKTypeface.FromFile(path) : null;
        if (face is null)
            Log.Error($"The font {Path.GetFileName(path)} cannot be read");
        return face;
    }
}
