namespace Kestrune.Manager;

/// <summary>Keeps the pictures that have been loaded.</summary>
public sealed class ResourcesManager
{
    public Task<Sprite?> GetSprite(string spriteId) => Task.FromResult<Sprite?>(null);

    public void SetCurrentBook(Book book)
    {
    }
}
