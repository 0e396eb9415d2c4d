using System.Text.RegularExpressions;

namespace Kestrune.Compiler;

/// <summary>What the game cannot play, or a reader would stumble over.</summary>
internal sealed partial class BookRules(BookScript script, BookVocabulary? vocabulary, Mistakes mistakes)
{
    private const int FewestChapters = 2;
    private const int ShortestPath = 30;
    private const int LongestPath = 45;
    private const int MostAnswersInChat = 2;
    private const int MostAnswersOnDate = 3;

    public const string Kiss = "kiss";

    public static readonly string[] Prices =
        ["coins1", "coins2", "coins3", "coins4", "coins5", "gift1", "gift2", "gift3", "gift4", "gift5"];

    public static readonly string[] Delays = ["delay1", "delay2", "delay3", "delay4", "delay5", "delay6"];

    private static readonly string[] Signs =
    [
        "aries", "taurus", "gemini", "cancer", "leo", "virgo",
        "libra", "scorpio", "sagittarius", "capricorn", "aquarius", "pisces",
    ];

    private static readonly string[] ChatDirections =
        ["like", "smiles", "snap", "photo", "evening", "keep", "reward", "date", "room", "end"];

    private static readonly string[] DateDirections = ["place", "enter", "leave", "face", "end"];

    private static readonly string[] PhotoDirections = ["snap", "photo", "evening", "keep"];

    private readonly HashSet<string> _sentPhotos = [];

    /// <summary>Who may have spoken last when a step is reached, over all the paths that lead there.</summary>
    [Flags]
    private enum Last
    {
        Nobody = 1,
        Character = 2,
        Player = 4,
    }

    public void Check()
    {
        CheckHead();
        CheckIds();
        CheckPhotos();

        if (!script.IsBookOfDates && script.Chapters.Count < FewestChapters)
            mistakes.Add(1, $"a book has at least {FewestChapters} chapters, this one has {script.Chapters.Count}");
        foreach (var chapter in script.Chapters)
            CheckChapter(chapter);
        foreach (var date in script.Dates.Concat(script.RoomDates))
            CheckDate(date);

        foreach (var photo in script.Photos.Where(photo => photo.Gift.Length == 0 && !_sentPhotos.Contains(photo.Name)))
            mistakes.Add(photo.Source.Number, $"nobody sends the photo \"{photo.Name}\"");
        foreach (var text in script.Texts())
            CheckText(mistakes, vocabulary, text.Kind, text.Line, text.Words, text.OtherWords);
    }

    /// <summary>Length and pictures, in any language.</summary>
    public static void CheckText(Mistakes mistakes, BookVocabulary? vocabulary, TextKind kind, int line, params string[] audiences)
    {
        var longest = kind switch
        {
            TextKind.Line => 80,
            TextKind.Answer => 34,
            TextKind.PaidAnswer => 26,
            _ => int.MaxValue,
        };
        foreach (var words in audiences.Distinct())
        {
            if (words.Length == 0)
                mistakes.Add(line, "there are no words here");
            foreach (Match picture in StepReader.SpriteTag().Matches(words))
            {
                if (vocabulary is not null)
                    mistakes.Knows(line, "picture", picture.Groups[1].Value, vocabulary.Sprites);
            }

            var length = StepReader.SpriteTag().Replace(words, "O").Length;
            if (length > longest)
                mistakes.Add(line, $"too long: {length} signs, at most {longest}{(kind == TextKind.PaidAnswer ? " in an answer that costs something" : "")}");
        }
    }

    private void CheckHead()
    {
        foreach (var key in BookScript.HeadKeys.Except(["rarity", "type"]))
        {
            if (script.Head(key).Length == 0)
                mistakes.Add(1, $"the head lacks \"{key}\"");
        }

        var expected = BookCompiler.IdPrefix + Path.GetFileNameWithoutExtension(script.File);
        if (script.HeadLine("book") is { } book && script.Head("book") != expected)
            mistakes.Add(book.Number, $"the book of this file is called {expected}");
        if (script.HeadLine("gender") is { } gender)
            mistakes.Knows(gender.Number, "gender", script.Head("gender"), ["f", "m"]);
        if (script.HeadLine("sign") is { } sign)
            mistakes.Knows(sign.Number, "sign", script.Head("sign"), Signs);
        if (script.HeadLine("rarity") is { } rarity)
            mistakes.Knows(rarity.Number, "rarity", script.Head("rarity"), ["0", "1", "2", "3"]);
        if (vocabulary is not null && script.HeadLine("drawing") is { } drawing)
        {
            foreach (var name in script.Head("drawing").Split(' ', StringSplitOptions.RemoveEmptyEntries))
                mistakes.Knows(drawing.Number, "drawing", name, vocabulary.Drawings);
        }
    }

    private void CheckIds()
    {
        var seen = new Dictionary<string, int>();
        var missing = new List<int>();
        var lines = script.AllScenes.SelectMany(scene => BookScript.Nested(scene.Steps)).Select(step => (step.Uid, step.Source, step.HasWords))
            .Concat(script.Photos.Select(photo => photo.Message).OfType<Step>().Select(step => (step.Uid, step.Source, step.HasWords)))
            .Concat(new[] { "card", "about" }.Select(script.HeadLine).OfType<ScriptLine>().Select(line => (line.Uid, Source: line, HasWords: true)));
        foreach (var (uid, source, hasWords) in lines)
        {
            if (hasWords && source.Uid.Length == 0)
                missing.Add(source.Number);
            else if (seen.TryGetValue(uid, out var first))
                mistakes.Add(source.Number, hasWords ? $"the id ^{uid} is already on line {first}" : $"a second [{uid.Split('+')[^1]}] after the same line; put a line between it and that on line {first}");
            else
                seen.Add(uid, source.Number);
        }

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
            if (vocabulary is null || photo.Mood.Length == 0)
                continue;

            mistakes.Knows(line, "place", photo.Place, vocabulary.Places);
            mistakes.Knows(line, "outfit", photo.Outfit, vocabulary.Outfits);
            mistakes.Knows(line, "mood", photo.Mood, vocabulary.Moods);
            foreach (var arm in new[] { "left", "right" }.Where(photo.Details.ContainsKey))
                mistakes.Knows(line, "pose of an arm", photo.Details[arm], vocabulary.Arms);
            foreach (var worn in photo.Details.GetValueOrDefault("wear", "").Split(',', StringSplitOptions.RemoveEmptyEntries))
                mistakes.Knows(line, "thing to wear", worn, vocabulary.Worn);
            if (photo.Details.TryGetValue("prop", out var prop))
                mistakes.Knows(line, "thing", prop.Split(':')[0], vocabulary.Props);
        }
    }

    private void CheckChapter(BookScript.Scene chapter)
    {
        if (chapter.Steps is not [{ Kind: StepKind.Line }, ..])
            mistakes.Add(chapter.Line, "a chapter opens with a line of the character");
        if (chapter.Steps is not [.., { Direction: "end" }])
            mistakes.Add(chapter.Line, "the chapter has no [end delay1]");

        CheckSteps(chapter.Steps, onDate: false);
        CheckEnd(chapter.Steps);
        WalkSpeakers(chapter.Steps, Last.Nobody);

        var (shortest, longest) = PathLength(chapter.Steps);
        if (shortest < ShortestPath)
            mistakes.Warn(chapter.Line, $"the shortest way through the chapter has {shortest} lines, it should have {ShortestPath}");
        if (longest > LongestPath)
            mistakes.Warn(chapter.Line, $"the longest way through the chapter has {longest} lines, it should have at most {LongestPath}");
    }

    private void CheckDate(BookScript.Scene date)
    {
        if (date.Steps is not [.., { Direction: "end" }])
            mistakes.Add(date.Line, "the date has no [end]");
        CheckSteps(date.Steps, onDate: true);
    }

    private void CheckEnd(List<Step> steps)
    {
        for (var i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            if (step.Direction == "end" && i < steps.Count - 1)
                mistakes.Add(step.Source.Number, "[end] is the last line of its chapter");
            if (step.Direction is "date" or "room" && steps.Skip(i + 1).Any(after => after.Direction is not ("keep" or "end")))
                mistakes.Add(step.Source.Number, "a date is the last thing before the end of its chapter");
            if (step.Direction == "end" && step.Arguments.Contains("photo") && !steps.Exists(before => before.Direction == "keep"))
                mistakes.Add(step.Source.Number, "the chapter ends with a photo, but there is no [keep] before it");
        }
    }

    private void CheckSteps(List<Step> steps, bool onDate, bool inBranch = false)
    {
        foreach (var step in steps)
        {
            var line = step.Source.Number;
            switch (step.Kind)
            {
                case StepKind.Direction:
                    CheckDirection(step, onDate, inBranch);
                    break;
                case StepKind.Choice:
                    CheckChoice(step, onDate);
                    break;
                case StepKind.Answer when step.Price.Length > 0:
                    mistakes.Add(line, "an answer that stands alone is free");
                    break;
                case StepKind.Narration or StepKind.OtherPersonLine when !onDate:
                    mistakes.Add(line, "only a date has lines like this; a text that begins with a mark gets a \\ in front");
                    break;
                case StepKind.Line or StepKind.PlayerLine when Price().IsMatch(step.Words):
                    mistakes.Add(line, "only an answer has a price");
                    break;
            }

            if (step.IsDeed && !onDate)
                mistakes.Add(line, "only on a date can an answer be a deed");
        }
    }

    private void CheckChoice(Step choice, bool onDate)
    {
        var most = onDate ? MostAnswersOnDate : MostAnswersInChat;
        if (choice.Answers.Count > most)
            mistakes.Add(choice.Answers[most].Source.Number, $"there are at most {most} answers {(onDate ? "on a date" : "in a chat")}");
        if (choice.Answers.TrueForAll(answer => answer.Price.Length > 0))
            mistakes.Add(choice.Source.Number, "at least one answer is free");

        foreach (var answer in choice.Answers)
        {
            if (answer.Price.Length > 0)
                mistakes.Knows(answer.Source.Number, "price", answer.Price, onDate ? [.. Prices, Kiss] : Prices);
            if (answer.IsDeed && !onDate)
                mistakes.Add(answer.Source.Number, "only on a date can an answer be a deed");
            CheckSteps(answer.Branch, onDate, inBranch: true);
        }
    }

    private void CheckDirection(Step step, bool onDate, bool inBranch)
    {
        var line = step.Source.Number;
        if (!mistakes.Knows(line, "direction", step.Direction, onDate ? DateDirections : ChatDirections))
            return;
        if (inBranch && step.Direction is "reward" or "keep" or "date" or "room" or "end" && inBranch)
            mistakes.Add(line, $"[{step.Direction}] stands at the margin: it happens to everybody");

        var words = step.Arguments;
        var first = words.FirstOrDefault("");
        switch (step.Direction)
        {
            case "like":
                Count(1, 1);
                Smile(first);
                break;
            case "smiles":
                Count(2, 2);
                foreach (var word in words)
                {
                    var (smile, price) = SplitPrice(word);
                    Smile(smile);
                    if (price.Length > 0)
                        mistakes.Knows(line, "price", price, Prices);
                }

                break;
            case var photo when PhotoDirections.Contains(photo):
                Count(1, 1);
                if (mistakes.Knows(line, "photo", first, script.Photos.Select(listed => listed.Name)) && !_sentPhotos.Add(first))
                    mistakes.Add(line, $"the photo \"{first}\" was sent before");
                break;
            case "date":
                Count(1, 1);
                mistakes.Knows(line, "date", first, script.Dates.Select(date => date.Name));
                break;
            case "room":
                Count(1, 1);
                mistakes.Knows(line, "date", first, script.RoomDates.Select(date => date.Name));
                break;
            case "end" when !onDate:
                Count(1, 2);
                mistakes.Knows(line, "delay", first, Delays);
                if (words.Length > 1)
                    mistakes.Knows(line, "word", words[1], ["photo"]);
                break;
            case "place":
                Count(1, 2);
                if (vocabulary is not null)
                    mistakes.Knows(line, "place", first, vocabulary.Places);
                if (words.Length > 1)
                    mistakes.Knows(line, "side", words[1], ["left", "center", "right"]);
                break;
            case "enter":
                Count(1, 3);
                mistakes.Knows(line, "side", first, ["left", "right", "center"]);
                Mood(words.Skip(1));
                break;
            case "leave":
                Count(0, 2);
                mistakes.Knows(line, "side", words.FirstOrDefault("center"), ["left", "right", "center"]);
                break;
            case "face":
                Count(1, 2);
                Mood(words);
                break;
        }

        void Count(int fewest, int most)
        {
            if (words.Length < fewest || words.Length > most)
                mistakes.Add(line, $"[{step.Direction}] has {(fewest == most ? fewest : $"{fewest} to {most}")} words behind it, here are {words.Length}");
        }

        void Smile(string smile)
        {
            if (vocabulary is not null && smile.Length > 0)
                mistakes.Knows(line, "smile", smile, vocabulary.Sprites.Where(sprite => sprite.StartsWith("smile_", StringComparison.Ordinal)));
        }

        void Mood(IEnumerable<string> moods)
        {
            if (vocabulary is not null && moods.FirstOrDefault() is { } mood)
                mistakes.Knows(line, "mood", mood, [.. vocabulary.Moods, DateCharacter.NeutralEmotion]);
        }
    }

    public static (string Word, string Price) SplitPrice(string word)
    {
        var price = Price().Match(word);
        return price.Success ? (word[..price.Index], price.Groups[1].Value) : (word, "");
    }

    private Last WalkSpeakers(List<Step> steps, Last last)
    {
        foreach (var step in steps)
        {
            var line = step.Source.Number;
            if (step.Direction == "like" && last != Last.Player)
                mistakes.Add(line, "[like] follows a line of the player, whichever way the reader came");
            if (step.Direction == "smiles" && last != Last.Character)
                mistakes.Add(line, "[smiles] follows a line of the character, whichever way the reader came");

            last = step switch
            {
                { Kind: StepKind.Line } => Last.Character,
                { Kind: StepKind.PlayerLine or StepKind.Answer } => Last.Player,
                { Kind: StepKind.Choice } => step.Answers.Aggregate((Last)0, (all, answer) => all | WalkSpeakers(answer.Branch, Last.Player)),
                { Direction: "snap" or "photo" or "evening" } => Last.Nobody,
                _ => last,
            };
        }

        return last;
    }

    private static (int Shortest, int Longest) PathLength(List<Step> steps)
    {
        var (shortest, longest) = (0, 0);
        foreach (var step in steps)
        {
            if (step.Kind == StepKind.Choice)
            {
                var ways = step.Answers.ConvertAll(answer => PathLength(answer.Branch));
                shortest += 1 + ways.Min(way => way.Shortest);
                longest += 1 + ways.Max(way => way.Longest);
            }
            else if (step.HasWords)
            {
                shortest++;
                longest++;
            }
        }

        return (shortest, longest);
    }

    [GeneratedRegex(@"\{([A-Za-z]\w*)\}$")]
    private static partial Regex Price();
}
