using System.Globalization;
using Kestrune.AuthoredAssets;

namespace Kestrune.Compiler;

/// <summary>Makes a book out of what its author wrote, or says everything that is wrong with it.</summary>
/// <param name="vocabulary">The words for pictures; without them they are not checked.</param>
/// <param name="playsDates">Whether the chat leads into dates.</param>
/// <param name="release">Whether gaps in a translation are mistakes.</param>
public sealed class BookCompiler(BookVocabulary? vocabulary = null, bool playsDates = false, bool release = false)
{
    public const string OtherAudienceSuffix = "_lgbt";
    private const string English = "en";

    /// <param name="source">The files of the book.</param>
    /// <param name="otherAudience">The lines marked "~" instead of those above them.</param>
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
            translation.Check(script, vocabulary, release, found);
            all.AddRange(found.All.OrderBy(mistake => mistake.Line));
            texts.Add(language, translation.Texts(script, otherAudience));
        }

        if (all.Exists(mistake => !mistake.IsWarning))
            return new CompiledBook(null, new Dictionary<string, Dictionary<string, string>>(), all);

        var profile = Card(script, otherAudience);
        var book = BookAssembler.Build(script, profile, texts.Keys, playsDates);
        var cardTexts = texts.ToDictionary(language => language.Key, language => new Dictionary<string, string>
        {
            [profile.ProfileName] = script.Head("name"),
            [profile.ProfileDescriptionSmall] = language.Value[0],
            [profile.ProfileDescriptionBig] = language.Value[1],
        });
        return new CompiledBook(new BooksCollectionAsset { Book = book, Translations = texts }, cardTexts, all);
    }

    private ProfileData Card(BookScript script, bool otherAudience)
    {
        var key = script.ShortName + (otherAudience ? OtherAudienceSuffix : "");
        var drawing = script.Head("drawing").Split(' ')[0];
        var gifts = script.Photos.Where(photo => photo.Gift.Length > 0 && !photo.IsEventGift).Select(photo => photo.Gift).Distinct().ToList();
        return new ProfileData
        {
            ProfileName = "loc_profile_name_" + key,
            ProfilePic = "profile_" + drawing,
            ChatPic = "chat_" + drawing,
            ZodiacSign = script.Head("sign"),
            ProfileDescriptionSmall = "loc_profile_card_" + key,
            ProfileDescriptionBig = "loc_profile_about_" + key,
            Languages = [.. script.Head("speaks").Split(' ', StringSplitOptions.RemoveEmptyEntries)],
            BundleId = script.Head("book") + (otherAudience ? OtherAudienceSuffix : ""),
            Gender = Audience(script.Head("gender"), otherAudience),
            Rarity = int.TryParse(script.Head("rarity"), CultureInfo.InvariantCulture, out var rarity) ? rarity : 0,
            ARDate = playsDates && script.RoomDates.Count > 0 ? "true" : "",
            Gifts = gifts.Count > 0 ? "true" : "",
            GiftsEvent = script.Photos.Exists(photo => photo.IsEventGift) ? "true" : "",
            GiftsType = string.Join(", ", gifts),
        };
    }

    /// <summary>
    /// A letter names the family of players, not the character: "f" for men who look for women and "m" for women who
    /// look for men; with an "a" behind it, the same players when they look for their own sex.
    /// </summary>
    private static string Audience(string gender, bool otherAudience) =>
        !otherAudience ? gender : gender == "f" ? "ma" : "fa";
}
