namespace Kestrune;

/// <summary>A picture of the game's content by its id. It appears as soon as it has been read.</summary>
public sealed class Picture : Image
{
    /// <summary>Empty for none.</summary>
    public string SpriteId
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Sprite = null;
            if (value.Length > 0)
                Load(value);
        }
    } = "";

    private async void Load(string spriteId)
    {
        var sprite = await RunningGame.Get<ResourcesManager>().GetSprite(spriteId);
        if (!Disposed && SpriteId == spriteId)
            Sprite = sprite;
    }
}
