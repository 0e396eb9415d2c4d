namespace Kestrune.Data;

public static class PhotoStates
{
    public const string FreePriceId = "free";

    extension(Photo photo)
    {
        /// <summary>Bought, or authored as free.</summary>
        public bool IsPaidFor => photo.IsPurchased || photo.Price == FreePriceId;

        /// <summary>The story has reached it and nothing is left to pay.</summary>
        public bool IsOwned => photo.IsUnlocked && photo.IsPaidFor;

        /// <summary>The story has reached it and it is for sale.</summary>
        public bool IsOffered => photo.IsUnlocked && !photo.IsPaidFor;

        /// <summary>A photo stays blurred until it is paid for and scratched free.</summary>
        public bool ShowsBlurred => !photo.IsProfilePhoto && (photo.IsBlurred || !photo.IsPaidFor);
    }

    /// <summary>The thumbnail-size picture, blurred unless the player may see the photo.</summary>
    public static Task<Sprite?> GetMiniSprite(this ResourcesManager resourcesManager, Photo photo) =>
        photo.ShowsBlurred ? resourcesManager.GetBlurredSprite(photo.PhotoIdMini) : resourcesManager.GetSprite(photo.PhotoIdMini);
}
