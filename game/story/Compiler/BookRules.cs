/*
 * Runs all checks on one parsed script and collects what they find in the given mistakes, without
 * changing the script. Check is the entry point: it goes from the head, ids and photos to the
 * scenes, and ends with rules that concern the whole book. Without a vocabulary the names of art
 * can't be looked up, so those checks are skipped or get empty lists. CheckText is static because
 * translations, which have no rules object of their own, go through the same limits.
 */
using System.Text.RegularExpressions;

namespace Kestrune.Compiler;

/// <summary>Validates a parsed script: reports what the game cannot play and what would confuse a reader.</summary>
internal sealed partial class BookRules(BookScript script, BookVocabulary? vocabulary, Mistakes mistakes)
{
    private const int FewestChapters = 2;

    /// <summary>
    /// Kept out of Prices because it is valid only on dates, where CheckChoice adds it.
    /// </summary>
    public const string Kiss = "kiss";
    public const string Reward = "reward";

    public static readonly string[] Prices =
        ["coins1", "coins2", "coins3", "coins4", "coins5", "gift1", "gift2", "gift3", "gift4", "gift5"];

    public static readonly string[] Delays = ["delay1", "delay2", "delay3", "delay4", "delay5", "delay6"];

    private static readonly string[] Signs =
    [
        "aries", "taurus", "gemini", "cancer", "leo", "virgo",
        "libra", "scorpio", "sagittarius", "capricorn", "aquarius", "pisces",
    ];

    /// <summary>
    /// Names of photos that are sent somewhere in the book. Check reads the set near its end, so it
    /// has to be complete by then.
    /// </summary>
    private readonly HashSet<string> _sentPhotos = [];

    public void Check()
    {
        CheckHead();
        CheckIds();
        CheckPhotos();
        CheckLinesOfPhotos();
        CheckGallery("gift", isEvent: false);
        CheckGallery("event", isEvent: true);
        CheckGalleryEnd();

        if (!script.IsBookOfDates && script.Chapters.Count < FewestChapters)
            mistakes.Add(1, $"a book has at least {FewestChapters} chapters, this one has {script.Chapters.Count}");
        foreach (var chapter in script.Chapters)
            CheckChapter(chapter);
        foreach (var date in script.Dates.Concat(script.RoomDates))
            CheckDate(date);
        // Dates and room dates go through the same two checks but have separate lists of outfits
        // and looks, hence two loops.
        foreach (var date in script.Dates)
        {
            CheckClothes(date, vocabulary?.DateOutfits ?? []);
            CheckLooks(date, vocabulary?.DateLooks ?? []);
        }

        foreach (var date in script.RoomDates)
        {
            CheckClothes(date, vocabulary?.RoomOutfits ?? []);
            CheckLooks(date, vocabulary?.RoomLooks ?? []);
        }

        CheckRoomDates();
        // If both kinds are missing there is still one warning, and it names the date.
        if (script.IsBookOfDates)
            CheckJuiceBar();
        else if (script.Dates.Count == 0 || script.RoomDates.Count == 0)
            mistakes.Warn(1, $"a character has a date and a room date, here is no \"== {(script.Dates.Count == 0 ? "date" : "room")} x\"");

        // A photo with a gift needs no sender. This has to come after the scenes are checked, or
        // photos would be reported before their sending was seen.
        foreach (var photo in script.Photos.Where(photo => photo.Gift.Length == 0 && !_sentPhotos.Contains(photo.Name)))
            mistakes.Add(photo.Source.Number, $"nobody sends the photo \"{photo.Name}\"");
        foreach (var text in script.Texts())
            CheckText(mistakes, vocabulary, text.Kind, text.Line, text.Words, text.OtherWords);
    }

    /// <summary>Checks a text's length and its inline sprites. Also used for translations.</summary>
    public static void CheckText(Mistakes mistakes, BookVocabulary? vocabulary, TextKind kind, int line, params string[] audiences)
    {
        // An answer with a price has less room than a free one, 26 signs instead of 34. Texts of
        // other kinds, such as those on the card, have no limit.
        var longest = kind switch
        {
            TextKind.Line => 80,
            TextKind.Answer => 34,
            TextKind.PaidAnswer => 26,
            _ => int.MaxValue,
        };
        // If both audiences read the same words, they are checked once and a mistake isn't
        // reported twice.
        foreach (var words in audiences.Distinct())
        {
            if (words.Length == 0)
                mistakes.Add(line, "there are no words here");
            foreach (Match picture in StepReader.SpriteTag().Matches(words))
            {
                if (vocabulary is not null)
                    mistakes.Knows(line, "picture", picture.Groups[1].Value, vocabulary.Sprites);
            }

            // Each sprite tag counts as one sign, however long its name is: three letters and a
            // tag make 4.
            var length = StepReader.SpriteTag().Replace(words, "O").Length;
            if (length > longest)
                mistakes.Add(line, $"too long: {length} signs, at most {longest}{(kind == TextKind.PaidAnswer ? " in an answer that costs something" : "")}");
        }
    }

    private void CheckHead()
    {
        // The four excepted entries are optional. Head gives an empty string for a missing entry
        // and for one without a value, so both count as lacking.
        foreach (var key in BookScript.HeadKeys.Except(["rarity", "marks", "gallery", "type"]))
        {
            if (script.Head(key).Length == 0)
                mistakes.Add(1, $"the head lacks \"{key}\"");
        }

        // The id follows from the file name, so renaming the file means changing the "book" entry
        // too. The name is tested with the suffix of the other audience, as that is the longer
        // one. If it can't be saved, the entry isn't compared, since the file needs another name
        // first.
        var expected = BookCompiler.IdPrefix + Path.GetFileNameWithoutExtension(script.File);
        if (!SaveName.IsSafe(expected + BookCompiler.OtherAudienceSuffix))
            mistakes.Add(1, $"progress in {expected} can't be saved; give this file a short name of unaccented letters, digits, _ and -");
        else if (script.HeadLine("book") is { } book && script.Head("book") != expected)
            mistakes.Add(book.Number, $"the book of this file is called {expected}");
        // Here and below only entries that are present are compared with the known values; a
        // required one that is missing has been reported above.
        if (script.HeadLine("gender") is { } gender)
            mistakes.Knows(gender.Number, "gender", script.Head("gender"), ["f", "m"]);
        if (script.HeadLine("sign") is { } sign)
            mistakes.Knows(sign.Number, "sign", script.Head("sign"), Signs);
        if (script.HeadLine("rarity") is { } rarity)
            mistakes.Knows(rarity.Number, "rarity", script.Head("rarity"), ["0", "1", "2", "3"]);
        // The line can't be null inside the loop, because Marks is empty when the head has no such
        // entry.
        foreach (var mark in script.Marks)
            mistakes.Knows(script.HeadLine("marks")!.Number, "mark", mark, ["vip", "bar"]);
        if (script.HeadLine("type") is { } type)
            mistakes.Knows(type.Number, "type", script.Head("type"), [BookScript.DatesType]);
        // The return skips the rest of the method, so checks that don't concern the drawing belong
        // above it.
        if (script.HeadLine("drawing") is not { } drawing)
            return;

        if (script.Drawings.Length != (script.IsBookOfDates ? 2 : 1))
            mistakes.Add(drawing.Number, "a book has one drawing; a juice-bar book has two, left first");
        if (vocabulary is not null)
        {
            foreach (var name in script.Drawings)
                mistakes.Knows(drawing.Number, "drawing", name, vocabulary.Drawings, " (add new people to art/cast.mjs, then run art/build)");
        }
    }

    /// <summary>
    /// Finds texts without an id and ids used twice, across scenes, messages of photos and the
    /// head. Progress and translations can only be matched to a line if its id is unique.
    /// </summary>
    private void CheckIds()
    {
        var seen = new Dictionary<string, int>();
        var missing = new List<int>();
        // The order decides which of two equal ids is blamed: scenes come before photos and the
        // head last, so a line of the head can be reported although it stands higher in the file.
        var lines = script.AllScenes.SelectMany(scene => BookScript.Nested(scene.Steps)).Select(step => (step.Uid, step.Source, step.HasWords))
            .Concat(script.Photos.Select(photo => photo.Message).OfType<Step>().Select(step => (step.Uid, step.Source, step.HasWords)))
            .Concat(BookScript.HeadTexts.Select(script.HeadLine).OfType<ScriptLine>().Select(line => (line.Uid, Source: line, HasWords: true)));
        foreach (var (uid, source, hasWords) in lines)
        {
            // The id written on the line counts here, not that of the step. Steps without words
            // need no written id, but their Uid must still be unique.
            if (hasWords && source.Uid.Length == 0)
                missing.Add(source.Number);
            else if (seen.TryGetValue(uid, out var first))
                mistakes.Add(source.Number, hasWords ? $"the id ^{uid} is already on line {first}" : $"a second [{uid.Split('+')[^1]}] after the same line; put a line between it and that on line {first}");
            else
                seen.Add(uid, source.Number);
        }

        // One mistake stands for all missing ids, so a new script isn't flooded. Min is needed
        // because the lines weren't gathered in file order.
        if (missing.Count > 0)
            mistakes.Add(missing.Min(), $"{missing.Count} lines have no id yet; run ./books stamp {script.ShortName}");
    }

    private void CheckPhotos()
    {
        var names = new HashSet<string>();
        foreach (var photo in script.Photos)
        {
            var line = photo.Source.Number;
            if (!names.Add(photo.Name))
                mistakes.Add(line, $"there are two photos called \"{photo.Name}\"");
            CheckNecklace(photo);
            // Duplicate names and necklaces are checked even without a vocabulary or a mood; what
            // follows needs both.
            if (vocabulary is null || photo.Mood.Length == 0)
                continue;

            mistakes.Knows(line, "place", photo.Place, vocabulary.Places);
            mistakes.Knows(line, "outfit", photo.Outfit, vocabulary.Outfits);
            mistakes.Knows(line, "mood", photo.Mood, vocabulary.Moods);
            (string Key, string Kind, List<string> Known)[] details =
            [
                ("pose", "pose", vocabulary.Poses), ("view", "view", vocabulary.Views), ("gaze", "gaze", vocabulary.Gazes),
                ("left", "pose of an arm", vocabulary.Arms), ("right", "pose of an arm", vocabulary.Arms),
                ("wear", "thing to wear", vocabulary.Worn), ("prop", "thing", vocabulary.Props), ("beside", "thing", vocabulary.Props),
                ("shot", "shot", vocabulary.Shots), ("light", "light", vocabulary.Lights), ("air", "air", vocabulary.Airs),
            ];
            // Only details that the photo gives are checked, so leaving one out is no mistake.
            foreach (var (key, kind, known) in details.Where(detail => photo.Details.ContainsKey(detail.Key)))
            {
                // "wear" and "beside" take several things separated by commas, and for "prop" and
                // "beside" only the part before a colon is a name. So "cup:left,lamp" under
                // "beside" looks up "cup" and "lamp". Spaces aren't trimmed here.
                var words = key is "wear" or "beside" ? photo.Details[key].Split(',') : [photo.Details[key]];
                foreach (var word in words)
                    mistakes.Knows(line, kind, key is "prop" or "beside" ? word.Split(':')[0] : word, known);
            }
        }
    }

    /// <summary>
    /// Matches a word in braces only at the end of a text: "Take it {coins2}" matches, "{coins2}
    /// for you" doesn't. CheckSteps uses it to find prices on lines that can't have one.
    /// </summary>
    [GeneratedRegex(@"\{([A-Za-z]\w*)\}$")]
    private static partial Regex Price();
}
