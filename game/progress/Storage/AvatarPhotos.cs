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

    /// <summary>
    /// The photo of the player who is here now, also if it could not be brought back. Waits for another program that holds the file. Null if there is
    /// none, or none that can be read.
    /// </summary>
    public static async Task<byte[]?> Read(string id, IFrames frames) =>
        await ReadFile(id, frames) ?? (IsPhoto(id) ? await ReadFile(NameAside(id, PreferencesManager.UserUid), frames) : null);

    /// <summary>Call before <see cref="ChangeOwner"/>, which moves everything in one frame and so cannot wait for a held file.</summary>
    public static Task ReadAhead(string from, string to, IFrames frames) =>
        from == to ? Task.CompletedTask : Task.WhenAll(Ids.SelectMany(id => new[] { id, NameAside(id, to) }).Select(name => ReadFile(name, frames)));

    /// <summary>Sets one player's photos aside, and brings back those of the other.</summary>
    public static void ChangeOwner(string from, string to)
    {
        if (from == to)
            return;

        foreach (var id in Ids)
        {
            // The photo that was worn is in memory. One that cannot be read is an earlier one, which nobody will see again.
            if (!TryMove(id, NameAside(id, from)))
                StorageManager.RemoveData(id);

            // This one may be worn. If it cannot be read now, it stays aside.
            TryMove(NameAside(id, to), id);
        }
    }

    private static string NameAside(string id, string owner) => id + OwnerSeparator + owner;

    private static async Task<byte[]?> ReadFile(string name, IFrames frames)
    {
        try
        {
            return await BusyFile.Retry(() => Task.FromResult(StorageManager.ReadFileData(name)), BusyFile.Patience, frames);
        }
        catch (SaveUnreadableException error)
        {
            Log.Warning($"The player's photo '{name}' cannot be read: {error.Message}");
            return null;
        }
    }

    /// <returns>False if the photo cannot be read.</returns>
    private static bool TryMove(string name, string newName)
    {
        try
        {
            if (StorageManager.ReadFileData(name) is { } photo)
            {
                StorageManager.SaveFileData(newName, photo);
                StorageManager.RemoveData(name);
            }

            return true;
        }
        catch (SaveUnreadableException)
        {
            return false;
        }
    }
}
