namespace Kestrune;

/// <summary>Gives the stage its sprite loader, through which every <see cref="Picture"/> reads its content.</summary>
public sealed class ViewPictures
{
    private const string FacePrefix = "face of ";

    private readonly ResourcesManager _resources;
    private readonly GameDataManager _gameData;

    public ViewPictures(Stage stage, ResourcesManager resources, GameDataManager gameData)
    {
        (_resources, _gameData) = (resources, gameData);

        // Not in Initialize: services that start earlier already put their views on the stage.
        stage.LoadSprite = Load;
    }

    /// <summary>The sprite id of a character's face, for a view that only knows the book. An unknown book has no picture.</summary>
    public static string FaceOf(string bookId) => FacePrefix + bookId;

    private Task<Sprite?> Load(string spriteId)
    {
        if (!spriteId.StartsWith(FacePrefix, StringComparison.Ordinal))
            return _resources.GetSprite(spriteId);

        return _gameData.GetProfileDataWithBundleId(spriteId[FacePrefix.Length..]) is { ChatPic.Length: > 0 } profile
            ? _resources.GetSprite(profile.ChatPic)
            : Task.FromResult<Sprite?>(null);
    }
}
