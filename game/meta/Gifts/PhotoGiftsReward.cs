namespace Kestrune.Views;

/// <summary>A number of photo gifts of one kind, as a reward ("x3") or as a balance ("3").</summary>
public sealed class PhotoGiftsReward(float size = 40) : RewardItem(new Image { Width = size, Height = size })
{
    public PhotoGiftsType Type { get; private set; } = PhotoGiftsType.GiftFlow;

    /// <summary>The flight of this item to its balance; it starts at the picture.</summary>
    public FromToVFX Vfx => field ??= new() { From = Picture };

    public void Init(PhotoGiftsType type, int count, bool isFactor)
    {
        Type = type;
        ((Image)Picture).Sprite = InlineSprites.Find(type.ToString());
        ShowCount(count, isFactor);
    }

    /// <summary>For what is no photo gift, as event points.</summary>
    public void Init(string sprite, int count, bool isFactor)
    {
        ((Image)Picture).Sprite = InlineSprites.Find(sprite);
        ShowCount(count, isFactor);
    }
}
