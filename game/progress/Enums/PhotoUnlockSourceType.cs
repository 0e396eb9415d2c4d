namespace Kestrune.Data.Enums;

/// <summary>Where a photo was bought, as analytics names it.</summary>
public enum PhotoUnlockSourceType
{
    Gallery = 0,
    Chat = 1,
    chapter_end = 2,
    GiftsGallery = 3,
}
