namespace Kestrune;

/// <summary>A picture of the game's content by its id. It is loaded once the node is on the stage, even while it is hidden.</summary>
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
            Load(value);
        }
    } = "";

    protected override void OnEnterStage()
    {
        if (Sprite is null)
            Load(SpriteId);
    }

    private async void Load(string spriteId)
    {
        if (spriteId.Length == 0 || Stage?.LoadSprite is not { } load)
            return;

        var sprite = await load(spriteId);
        if (!Disposed && SpriteId == spriteId)
            Sprite = sprite;
    }
}
