namespace Kestrune.Views;

/// <summary>A number of photo gifts of one kind, as a reward ("x3") or as a balance ("3").</summary>
public sealed class PhotoGiftsReward(float size = 40) : RewardItem(new Image { Width = size, Height = size })
{
    public PhotoGiftsType Type { get; private set; } = PhotoGiftsType.GiftFlow;

    /// <summary>The icon, from which reward flights start.</summary>
    public Image GetRect => (Image)Picture;

    /// <summary>The flight of this item to its balance.</summary>
    public FromToVFX Vfx => field ??= new() { From = GetRect };

    public void Init(PhotoGiftsType type, int count, bool isFactor)
    {
        Type = type;
        GetRect.Sprite = InlineSprites.Find(type.ToString());
        ShowCount(count, isFactor);
    }

    /// <summary>For other currencies, such as event points.</summary>
    public void Init(string sprite, int count, bool isFactor)
    {
        GetRect.Sprite = InlineSprites.Find(sprite);
        ShowCount(count, isFactor);
    }
}
