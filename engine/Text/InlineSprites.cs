using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>The pictures that stand between letters. Like typefaces they never change and all games of a process share them.</summary>
public static class InlineSprites
{
    private static readonly ConcurrentDictionary<string, Lazy<Sprite?>> Sprites = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Names a picture; it is loaded when a text first shows it.</summary>
    public static void Add(string name, Func<Sprite?> load) => Sprites[name] = new Lazy<Sprite?>(load);

    public static bool Knows(string name) => Sprites.ContainsKey(name);

    public static Sprite? Find(string name) => Sprites.TryGetValue(name, out var sprite) ? sprite.Value : null;
}
