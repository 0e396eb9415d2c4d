using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>The font registry. Typefaces are immutable and shared by all games in the process. The first family added is the default.</summary>
public static class Fonts
{
    private static readonly Lock Gate = new();
    private static readonly List<Lazy<SKTypeface?>> Fallbacks = [];
    private static readonly HashSet<string> FallbackPaths = [];

    // Copy-on-write, so that text layout can read it without a lock.
    private static volatile Face[] _faces = [];

    /// <summary>Loads a typeface. Adding the same one again does nothing.</summary>
    public static void Add(string family, int weight, string path)
    {
        lock (Gate)
        {
            if (Array.Exists(_faces, face => face.Family == family && face.Weight == weight))
                return;

            if (Load(path) is { } typeface)
                _faces = [.. _faces, new(family, weight, typeface)];
        }
    }

    /// <summary>Registers a fallback font. The file is loaded when a character first needs it.</summary>
    public static void AddFallback(string path)
    {
        lock (Gate)
        {
            if (!FallbackPaths.Add(path))
                return;

            Fallbacks.Add(new Lazy<SKTypeface?>(() => Load(path)));
            Characters.Found.Clear();
        }
    }

    /// <summary>The nearest weight of the family, or of the default family where that name is unknown.</summary>
    public static SKTypeface Find(string? family, int weight)
    {
        var faces = _faces;
        if (faces.Length == 0)
            return SKTypeface.Default;

        return FindNearest(faces, family, weight) ?? FindNearest(faces, faces[0].Family, weight)!;
    }

    /// <summary>The first fallback font that has this character, or else a font of the system: names can be in any script.</summary>
    public static SKTypeface? FindFor(int character) =>
        Characters.Found.GetOrAdd(character, static wanted =>
        {
            // Control characters and direction marks have no glyph in any font.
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

            // For emoji, ask for the coloured font: a black one breaks up those that are made of several characters.
            return SKFontManager.Default.MatchCharacter(null, SKFontStyle.Normal, wanted >= 0x1F000 ? ["und-Zsye"] : null, wanted);
        });

    private static SKTypeface? FindNearest(Face[] faces, string? family, int weight)
    {
        Face? nearest = null;
        foreach (var face in faces)
        {
            if (face.Family == family && (nearest is null || Math.Abs(face.Weight - weight) < Math.Abs(nearest.Weight - weight)))
                nearest = face;
        }

        return nearest?.Typeface;
    }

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

    private sealed record Face(string Family, int Weight, SKTypeface Typeface);

    /// <summary>A nested class, so that it is only initialised when a fallback is needed.</summary>
    private static class Characters
    {
        public static readonly ConcurrentDictionary<int, SKTypeface?> Found = new();
    }
}
