namespace Kestrune.Engine;

/// <summary>Loads sprites by address. A missing address is logged and returns null.</summary>
public interface IAssets
{
    Task<Sprite?> LoadSprite(string address);

    Task<Atlas?> LoadAtlas(string address);
}
