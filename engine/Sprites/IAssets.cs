namespace Kestrune.Engine;

/// <summary>Pictures by address. What is missing is logged and null: the screen goes on without it.</summary>
public interface IAssets
{
    Task<Sprite?> LoadSprite(string address);

    Task<Atlas?> LoadAtlas(string address);
}
