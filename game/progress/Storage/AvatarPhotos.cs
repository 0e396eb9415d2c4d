namespace Kestrune.Manager;

/// <summary>
/// The files of the photos that players use as their avatar. Their names are the same for every player, so before another player's save moves in,
/// the photos are set aside under the name of their owner.
/// </summary>
public static class AvatarPhotos
{
    public const string CameraId = "cameraAvatar";
    public const string GalleryId = "galleryAvatar";

    /// <summary>A new photo gets the second id if the first one is in use.</summary>
    public const string SecondSuffix = "2";

    private const char OwnerSeparator = '-';

    private static readonly string[] Ids = [CameraId, CameraId + SecondSuffix, GalleryId, GalleryId + SecondSuffix];

    public static bool IsPhoto(string name) => Ids.Contains(name.Split(OwnerSeparator)[0]);

    /// <summary>Sets one player's photos aside, and brings back those of the other.</summary>
    public static void ChangeOwner(string from, string to)
    {
        if (from == to)
            return;

        foreach (var id in Ids)
        {
            Move(id, id + OwnerSeparator + from);
            Move(id + OwnerSeparator + to, id);
        }
    }

    private static void Move(string name, string newName)
    {
        try
        {
            if (StorageManager.ReadFileData(name) is not { } photo)
                return;

            StorageManager.SaveFileData(newName, photo);
        }
        catch (SaveUnreadableException error)
        {
            // The photo that was worn is in memory. This one is an earlier one.
            Log.Warning($"A photo could not be set aside: {error.Message}");
        }

        StorageManager.RemoveData(name);
    }
}
