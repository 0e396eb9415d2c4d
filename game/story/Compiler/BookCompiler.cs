using System.Globalization;
using Kestrune.AuthoredAssets;

namespace Kestrune.Compiler;

/// <summary>Compiles a book's source files, or reports all their errors.</summary>
/// <param name="vocabulary">The valid picture keywords; null skips that check.</param>
/// <param name="playsDates">Whether the chat leads into dates.</param>
/// <param name="playsRoomDates">Whether characters offer their room date.</param>
public sealed class BookCompiler(BookVocabulary? vocabulary = null, bool playsDates = false, bool playsRoomDates = false)
{
    public const string IdPrefix = "book_";
    public const string OtherAudienceSuffix = "_lgbt";
    private const string English = "en";

    /// <param name="source">The files of the book.</param>
    /// <param name="otherAudience">Uses the lines marked "~" instead of the lines above them.</param>
    public CompiledBook Compile(BookSource source, bool otherAudience = false)
    {
        var mistakes = new Mistakes(source.File);
        var script = BookScript.Read(source.File, source.Text, mistakes);
        new BookRules(script, vocabulary, mistakes).Check();

        var all = mistakes.All.OrderBy(mistake => mistake.Line).ToList();
        var texts = new Dictionary<string, List<string>>
        {
            [English] = [.. script.Texts().Select(text => otherAudience ? text.OtherWords : text.Words)],
        };
        foreach (var (language, file) in source.Translations)
        {
            var found = new Mistakes(file.File);
            var translation = BookTranslation.Read(file.Text, found);
            translation.Check(script, vocabulary, found);
            all.AddRange(found.All.OrderBy(mistake => mistake.Line));
            texts.Add(language, translation.Texts(script, otherAudience));
        }

        // Warnings, such as a missing translation, do not stop the compilation.
        if (mistakes.All.Exists(mistake => !mistake.IsWarning))
            return new CompiledBook(null, all);

        var book = BookAssembler.Build(script, Profile(script, otherAudience), texts.Keys, playsDates, playsRoomDates);
        var asset = script.IsBookOfDates ? new TripleDateBooksCollectionAsset() : new BooksCollectionAsset();
        (asset.Book, asset.Translations) = (book, texts);
        return new CompiledBook(asset, all);
    }

    /// <summary>Reads only the character's cards, one for each audience, without compiling the story. A juice-bar book has none.</summary>
    public IEnumerable<CharacterCard> ReadCards(BookSource source)
    {
        var ignored = new Mistakes(source.File);
        var script = BookScript.Read(source.File, source.Text, ignored);
        if (script.IsBookOfDates)
            yield break;

        var translations = source.Translations.ToDictionary(file => file.Key, file => BookTranslation.Read(file.Value.Text, ignored));
        translations.Add(English, new BookTranslation());

        foreach (var otherAudience in new[] { false, true })
        {
            var profile = Profile(script, otherAudience);
            yield return new CharacterCard(profile, translations.ToDictionary(language => language.Key, language => Texts(language.Value)));

            Dictionary<string, string> Texts(BookTranslation language)
            {
                var texts = new Dictionary<string, string>
                {
                    [profile.ProfileName] = script.Head("name"),
                    [profile.ProfileDescriptionSmall] = Text(language, "card"),
                    [profile.ProfileDescriptionBig] = Text(language, "about"),
                };
                foreach (var photo in script.Photos.Where(static photo => photo is { Gift: "", Message: not null }))
                    texts[CharacterCard.EveningKey(profile.BundleId, BookAssembler.PhotoId(script, photo.Name))] = language.Text(BookScript.Text(photo.Message!), otherAudience);

                return texts;
            }

            string Text(BookTranslation language, string entry) => script.HeadText(entry) is { } text ? language.Text(text, otherAudience) : "";
        }
    }

    private ProfileData Profile(BookScript script, bool otherAudience)
    {
        var key = script.ShortName + (otherAudience ? OtherAudienceSuffix : "");
        var drawing = script.Head("drawing").Split(' ')[0];
        var gifts = script.Photos.Where(photo => photo.Gift.Length > 0 && !photo.IsEventGift).Select(photo => photo.Gift).Distinct().ToList();
        var isGalleryLater = script.Head("gallery") == BookScript.LaterGallery;
        return new ProfileData
        {
            // A juice-bar book uses the name of its left partner.
            ProfileName = "loc_profile_name_" + (script.IsBookOfDates ? drawing : key),
            ProfilePic = "profile_" + drawing,
            ChatPic = "chat_" + drawing,
            ZodiacSign = script.Head("sign"),
            ProfileDescriptionSmall = DescriptionKey("card"),
            ProfileDescriptionBig = DescriptionKey("about"),
            Languages = [.. script.Head("speaks").Split(' ', StringSplitOptions.RemoveEmptyEntries)],
            BundleId = script.Head("book") + (otherAudience ? OtherAudienceSuffix : ""),
            Gender = Audience(script.Head("gender"), otherAudience),
            Rarity = int.TryParse(script.Head("rarity"), CultureInfo.InvariantCulture, out var rarity) ? rarity : 0,
            ProfileType = script.Marks.Contains("vip") ? "paid" : "",
            HasBarDate = script.Marks.Contains("bar"),
            ARDate = playsRoomDates && script.RoomDates.Count > 0 && script.VisitChapter == 0 ? "true" : "",
            VisitChapter = playsRoomDates ? script.VisitChapter : 0,
            Gifts = gifts.Count > 0 && !isGalleryLater ? "true" : "",
            HasGiftsAfterVisit = gifts.Count > 0 && isGalleryLater,
            GiftsEvent = script.Photos.Exists(photo => photo.IsEventGift) ? "true" : "",
            GiftsType = string.Join(", ", gifts),
            GalleryFullPhotos = CharacterGallery.Photos(script, "profile_" + drawing),
        };

        // Both audiences share a description unless its author wrote two.
        string DescriptionKey(string description) =>
            script.HeadText(description) is { } text && text.OtherWords != text.Words
                ? $"loc_profile_{description}_{key}"
                : $"loc_profile_{description}_{script.ShortName}";
    }

    /// <summary>
    /// The code names the players, not the character: "f" for men who look for women and "m" for women who look for men. The suffix "a" means the
    /// same players when they look for their own sex.
    /// </summary>
    private static string Audience(string gender, bool otherAudience) =>
        !otherAudience ? gender : gender == "f" ? "ma" : "fa";
}
