namespace Kestrune.Engine;

/// <summary>Sprites by name.</summary>
public sealed class Atlas(IReadOnlyDictionary<string, Sprite> sprites)
{
    public Sprite? Find(string name) => sprites.GetValueOrDefault(name);
}
