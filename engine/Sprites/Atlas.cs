namespace Kestrune.Engine;

/// <summary>A set of sprites, looked up by name.</summary>
public sealed class Atlas(IReadOnlyDictionary<string, Sprite> sprites)
{
    public IReadOnlyCollection<string> Names { get; } = [.. sprites.Keys];

    public Sprite? Find(string name) => sprites.GetValueOrDefault(name);
}
