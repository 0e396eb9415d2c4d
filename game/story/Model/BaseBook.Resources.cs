/*
 * Works out the content keys of the book's pictures from the ids that the builder registered and
 * from the chapters' own actions. CalculateChapterBundles must run first, since it creates the
 * entry for each chapter; AddGifts and CheckDuplicatePhotoGifts then change the second entry and
 * fail if there is none. These three end by renumbering the index paths of the chapters' actions.
 * Most keys are put in lower case on the way.
 */
using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>Which pictures the book needs, and when.</summary>
public abstract partial class BaseBook
{
    protected const string AtlasSuffix = "_atlas";

    /// <summary>The ids of every photo of the chapters and the gallery.</summary>
    [JsonIgnore]
    public List<string> ChapterAndGalleryImageResources { get; set; } = [];

    [JsonIgnore]
    public List<string> ChapterAndGalleryImageResourcesMini { get; set; } = [];

    /// <summary>The photo ids that ship with the game.</summary>
    [JsonIgnore]
    public List<string> ChapterAndGalleryImageResourcesLocal { get; set; } = [];

    /// <summary>The photo ids that are downloaded.</summary>
    [JsonIgnore]
    public List<string> ChapterAndGalleryImageResourcesRemote { get; set; } = [];

    /// <summary>
    /// Holds bare ids; GetAllBundlesId puts them in lower case and adds the atlas suffix.
    /// </summary>
    [JsonIgnore]
    public List<string> DateCharAtlasImageRecources { get; set; } = [];

    [JsonIgnore]
    public List<string> DateArCharAtlasImageRecources { get; set; } = [];

    /// <summary>
    /// Filled through AddBackgroundResourceId, which leaves out blank ids and the built-in
    /// backgrounds.
    /// </summary>
    [JsonIgnore]
    public List<string> DateBackImageResources { get; set; } = [];

    /// <summary>The content keys that each chapter needs before it plays.</summary>
    [JsonIgnore]
    public List<ChapterResources> ChapterBundlesResources { get; set; } = [];

    /// <summary>
    /// Virtual so that a book with further gift photos, such as Book with its event gifts, has them
    /// included in all the calculations here.
    /// </summary>
    protected virtual IEnumerable<GiftsPhoto> AllGiftPhotos => BookGiftPhotos;

    /// <summary>The content keys of the first chapters; empty for 0.</summary>
    public List<string> GetChaptersBundlesId(int chapterCount) =>
        [.. ChapterBundlesResources.Take(chapterCount).SelectMany(chapter => chapter.ChapterResourcesList)];

    /// <summary>
    /// Joins the sources without removing repeats, so a gift photo that is also registered for the
    /// gallery appears twice.
    /// </summary>
    public List<string> GetAllBundlesId() =>
    [
        .. ChapterAndGalleryImageResources.Select(Lower),
        .. ChapterAndGalleryImageResourcesMini.Select(Lower),
        .. DateCharAtlasImageRecources.Select(id => Lower(id) + AtlasSuffix),
        .. DateArCharAtlasImageRecources,
        .. DateBackImageResources.Select(Lower),
        .. AllGiftPhotos.Select(photo => Lower(photo.PhotoId)),
        .. ProfilePictures(),
    ];

    /// <summary>Gift photos are always downloaded, together with the second chapter's content.</summary>
    public void AddGifts()
    {
        var secondChapter = ChapterBundlesResources[1].ChapterResourcesList;
        foreach (var photo in AllGiftPhotos)
        {
            // Moves the photo from the shipped ids to the downloaded ones. Repeating the call adds
            // nothing twice.
            ChapterAndGalleryImageResourcesLocal.Remove(photo.PhotoId);
            AddOnce(ChapterAndGalleryImageResourcesRemote, photo.PhotoId);
            AddOnce(secondChapter, photo.PhotoId);
            AddOnce(secondChapter, photo.PhotoIdMini);
        }

        UpdateActionIndexData();
    }

    /// <summary>
    /// Reduces repeated gift keys to one. They can arise because CalculateChapterBundles appends
    /// the gift photos without checking whether the second chapter already lists them.
    /// </summary>
    public void CheckDuplicatePhotoGifts()
    {
        var secondChapter = ChapterBundlesResources[1].ChapterResourcesList;
        foreach (var photo in AllGiftPhotos)
        {
            KeepLast(ChapterAndGalleryImageResourcesRemote, photo.PhotoId);
            KeepLast(secondChapter, photo.PhotoId);
            KeepLast(secondChapter, photo.PhotoIdMini);
        }

        UpdateActionIndexData();
    }

    /// <summary>Computes each chapter's content keys. The card's pictures belong to the first chapter, the gift photos to the second.</summary>
    public void CalculateChapterBundles()
    {
        // Starting from an empty list drops earlier results, including what AddGifts added, and
        // keeps entry numbers equal to chapter numbers.
        ChapterBundlesResources = [];
        foreach (var chapter in Chapters)
        {
            var keys = AddBundles();
            DateChapter? date = null;
            foreach (var action in chapter.ActionsList)
            {
                // Cases are tried from the top, so a ChapterPhoto adds nothing even where a later
                // case would match it too. A ChatPhoto adds only the full picture, other photos
                // also their small one.
                switch (action)
                {
                    case ChapterPhoto:
                        break;
                    case ChatPhoto photo:
                        AddKey(keys, photo.PhotoId);
                        break;
                    case Photo photo:
                        AddKey(keys, photo.PhotoId);
                        AddKey(keys, photo.PhotoIdMini);
                        break;
                    case Date lead:
                        // Only one date is kept for each chapter: a later lead replaces an earlier
                        // one, and an unknown id leaves null, which adds no keys.
                        date = GetDate(lead.DateId);
                        break;
                }
            }

            foreach (var action in date?.ActionsList ?? [])
            {
                if (action is DateCharacter character)
                    AddKey(keys, character.ImageId + AtlasSuffix);
                else if (action is DateBackground background)
                    AddKey(keys, background.ImageId);
            }
        }

        // Needs at least two chapters, as the entries are reached by fixed number.
        ChapterBundlesResources[0].ChapterResourcesList.AddRange(ProfilePictures());
        ChapterBundlesResources[1].ChapterResourcesList.AddRange(
            AllGiftPhotos.SelectMany(photo => new[] { photo.PhotoId, photo.PhotoIdMini }));
        UpdateActionIndexData();
    }

    /// <summary>Rewrites the chapter and position of every index path after actions were moved.</summary>
    public void UpdateActionIndexData()
    {
        for (var chapter = 0; chapter < Chapters.Count; chapter++)
        {
            var actions = Chapters[chapter].ActionsList;
            for (var position = 0; position < actions.Count; position++)
            {
                // Nested actions begin with the same two numbers as the action that holds them, so
                // they are rewritten together. If a choice moves from position 3 to 5, [0, 3, 1,
                // 2] becomes [0, 5, 1, 2]; the answer number and inner position stay.
                foreach (var action in actions[position].ContainsActionsList ? actions[position].GetAllActions() : [actions[position]])
                {
                    action.Index[0] = chapter;
                    action.Index[1] = position;
                }
            }
        }
    }

    private static string Lower(string id) => id.ToLowerInvariant();

    protected static void AddKey(List<string> keys, string id)
    {
        // An empty image id turns into the bare suffix once "_atlas" is appended, so that is
        // logged and refused just like an empty id.
        if (id.Length is 0 || id is Photo.MiniSuffix or AtlasSuffix)
            Log.Error("Error");
        else
            AddOnce(keys, Lower(id));
    }

    private static void KeepLast(List<string> keys, string id)
    {
        // A key found once keeps its place. Otherwise all its copies go and one is put at the end:
        // for a, the list a, b, a, c becomes b, c, a.
        if (keys.Count(key => key == id) < 2)
            return;

        keys.RemoveAll(key => key == id);
        keys.Add(id);
    }

    /// <summary>
    /// Returns the list held by the new entry itself, so keys that the caller adds land directly in
    /// ChapterBundlesResources.
    /// </summary>
    protected List<string> AddBundles()
    {
        var resources = new ChapterResources();
        ChapterBundlesResources.Add(resources);
        return resources.ChapterResourcesList;
    }

    private IEnumerable<string> ProfilePictures()
    {
        if (ProfileData is null)
            return [];

        // Put in lower case first, so that the small picture's id is derived from the same form.
        var picture = Lower(ProfileData.ProfilePic);
        return [picture, Photo.MiniIdOf(picture), Lower(ProfileData.ChatPic)];
    }
}
