using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>The registry of sprites that can appear inside text. Like fonts, they are immutable and shared by all games in the process.</summary>
public static class InlineSprites
{
    private static readonly ConcurrentDictionary<string, Lazy<Sprite?>> Sprites = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Registers a sprite. It is loaded when a text first shows it.</summary>
    public static void Add(string name, Func<Sprite?> load) => Sprites[name] = new Lazy<Sprite?>(load);

    public static bool Knows(string name) => Sprites.ContainsKey(name);

    public static Sprite? Find(string name) => Sprites.TryGetValue(name, out var sprite) ? sprite.Value : null;
}
