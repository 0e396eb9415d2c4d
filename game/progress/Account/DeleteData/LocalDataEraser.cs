namespace Kestrune.Manager;

/// <summary>
/// Deletes the game's files that are not saves (those go with <see cref="ProgressManager.RemoveAllData"/>). Files are deleted
/// by name, since the data folder may hold foreign ones. A feature that writes a file of its own adds the name here.
/// </summary>
public sealed class LocalDataEraser(GameEnvironment environment, ContentServer contentServer)
{
    private static readonly string[] FileNames =
    [
        .. SaveCipher.FileNames,
        PreferenceStore.FileName,
        Translations.LanguageFile,
        QuendraAuthenticationGoogleSignIn.SessionFileName,
        LocalCloudBackEnd.FileName,
        QuendraNotificationCenter.FileName,
        AnalyticsLog.FileName,
        GameLog.FileName,
    ];

    private static readonly string[] Suffixes = ["", AtomicFile.TemporarySuffix, SaveFiles.SpareSuffix, SaveFiles.DamagedSuffix];

    private bool _isRequested;

    /// <summary>Defers the deletion until exit, because services still write some of the files while they shut down.</summary>
    public void EraseAtExit() => _isRequested = true;

    /// <summary>Called after all services have been disposed.</summary>
    public void EraseIfRequested()
    {
        if (!_isRequested)
            return;

        foreach (var name in FileNames.Concat(FindPhotos()))
        {
            foreach (var suffix in Suffixes)
                Try(() => BusyFile.Retry(() => File.Delete(Path.Combine(environment.DataFolder, name + suffix)), BusyFile.Patience));
        }

        Try(contentServer.RemoveDownloads);
    }

    /// <summary>The preferences list the player's photos, but may have been lost.</summary>
    private List<string> FindPhotos()
    {
        List<string> photos = [];
        Try(() => photos.AddRange(new DirectoryInfo(environment.DataFolder).EnumerateFiles().Select(static file => file.Name).Where(AvatarPhotos.IsPhoto)));
        return photos;
    }

    private static void Try(Action delete)
    {
        try
        {
            delete();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("A file of the game could not be deleted", error);
        }
    }
}
