/*
 * Checks one bracketed direction at a time. CheckDirection refuses unknown names and misplaced
 * directions, then passes the step to the switch for the chat or for a date, which checks the
 * number of words and looks them up in the book, the vocabulary or a fixed list. Without a
 * vocabulary, places, smiles and moods go unchecked, but the rest still applies. Mistakes are
 * collected and not thrown, so one direction can cause several.
 */
namespace Kestrune.Compiler;

/// <summary>Validates directions: the commands in brackets and their arguments.</summary>
internal sealed partial class BookRules
{
    private static readonly string[] ChatDirections =
        ["like", "smiles", "snap", "photo", "evening", "keep", "reward", "date", "room", "end"];

    /// <summary>
    /// [end] is in both lists with different words: a delay in the chat, nothing on a date.
    /// </summary>
    private static readonly string[] DateDirections = ["place", "enter", "leave", "face", "dim", "end"];

    private static readonly string[] Sides = ["left", "center", "right"];

    private void CheckDirection(Step step, bool onDate, bool inBranch)
    {
        var line = step.Source.Number;
        // An unknown name is reported and goes no further, so the default cases of both switches
        // only meet the known directions that have no case of their own.
        if (!mistakes.Knows(line, "direction", step.Direction, onDate ? DateDirections : ChatDirections))
            return;
        // Only players who chose the answer see its branch. Directions that set the scene, such as
        // [place] and [dim], may stand there, and the {kiss} branch of a room date needs them.
        if (inBranch && step.Direction is "reward" or "keep" or "date" or "room" or "end")
            mistakes.Add(line, $"[{step.Direction}] stands at the margin: it happens to everybody");

        if (onDate)
            CheckDateDirection(step);
        else
            CheckChatDirection(step);
    }

    private void CheckChatDirection(Step step)
    {
        var line = step.Source.Number;
        var words = step.Arguments;
        // A missing word becomes an empty string, so the lookups below can run after CheckCount
        // has reported it.
        var first = words.FirstOrDefault("");
        switch (step.Direction)
        {
            case "like":
                CheckCount(step, 1, 1);
                CheckSmile(line, first);
                break;
            case "smiles":
                CheckCount(step, 2, 2);
                foreach (var word in words)
                {
                    // Each smile can carry its own price. Without one the price is empty and isn't
                    // looked up.
                    var (smile, price) = SplitPrice(word);
                    CheckSmile(line, smile);
                    if (price.Length > 0)
                        mistakes.Knows(line, "price", price, Prices);
                }

                break;
            case "reward":
                CheckCount(step, 0, 0);
                break;
            case "date":
                CheckCount(step, 1, 1);
                mistakes.Knows(line, "date", first, script.Dates.Select(date => date.Name));
                break;
            case "room":
                CheckCount(step, 1, 1);
                mistakes.Knows(line, "date", first, script.RoomDates.Select(date => date.Name));
                break;
            case "end":
                CheckCount(step, 1, 2);
                mistakes.Knows(line, "delay", first, Delays);
                if (words.Length > 1)
                    mistakes.Knows(line, "word", words[1], ["photo"]);
                break;
            // [snap], [photo], [evening] and [keep] each name one photo of the book.
            default:
                CheckCount(step, 1, 1);
                CheckSentPhoto(line, first);
                break;
        }
    }

    private void CheckDateDirection(Step step)
    {
        var line = step.Source.Number;
        var words = step.Arguments;
        switch (step.Direction)
        {
            case "place":
                CheckCount(step, 1, 2);
                if (vocabulary is not null)
                    mistakes.Knows(line, "place", words.FirstOrDefault(""), vocabulary.Places);
                if (words.Length > 1)
                    mistakes.Knows(line, "side", words[1], Sides);
                break;
            case "enter":
                CheckCount(step, 1, 4);
                mistakes.Knows(line, "side", words.FirstOrDefault(""), Sides);
                CheckMood(line, step.Mood);
                CheckPerson(step);
                break;
            case "leave":
                CheckCount(step, 0, 2);
                // The side can be left out, so the default is a word that passes the check.
                mistakes.Knows(line, "side", words.FirstOrDefault("center"), Sides);
                CheckPerson(step);
                break;
            case "face":
                CheckCount(step, 1, 3);
                CheckMood(line, step.Mood);
                CheckPerson(step);
                break;
            // [dim] and [end] stand alone.
            default:
                CheckCount(step, 0, 0);
                break;
        }
    }

    private void CheckCount(Step step, int fewest, int most)
    {
        var count = step.Arguments.Length;
        // [smiles] with one word gives "has 2 words behind it, here are 1"; the chat's [end]
        // without words gives "1 to 2" and 0.
        if (count < fewest || count > most)
            mistakes.Add(step.Source.Number, $"[{step.Direction}] has {(fewest == most ? fewest : $"{fewest} to {most}")} words behind it, here are {count}");
    }

    private void CheckSmile(int line, string smile)
    {
        // For a [like] without a word the smile is empty, and CheckCount has already reported
        // that.
        if (vocabulary is not null && smile.Length > 0)
            mistakes.Knows(line, "smile", smile, vocabulary.Sprites.Where(sprite => sprite.StartsWith("smile_", StringComparison.Ordinal)));
    }

    private void CheckSentPhoto(int line, string photo)
    {
        var sendable = script.Photos.Where(listed => listed.Gift.Length == 0).Select(listed => listed.Name);
        // Gift photos are not sendable, so naming one here is a mistake. A photo enters
        // _sentPhotos only if it is known, and Add returns false when it is already there,
        // whichever of the four directions sent it. Branches make no difference: the same photo in
        // two answers of a choice counts as a repeat.
        if (mistakes.Knows(line, "photo", photo, sendable) && !_sentPhotos.Add(photo))
            mistakes.Add(line, $"the photo \"{photo}\" was sent before");
    }

    private void CheckMood(int line, string? mood)
    {
        // Null means that the direction names no mood. The neutral one is accepted beside the
        // vocabulary's own.
        if (vocabulary is not null && mood is not null)
            mistakes.Knows(line, "mood", mood, [.. vocabulary.Moods, DateCharacter.NeutralEmotion]);
    }

    /// <summary>In the juice bar a direction's last word says which partner it means.</summary>
    private void CheckPerson(Step step)
    {
        if (script.IsBookOfDates && step.Person is null)
            mistakes.Add(step.Source.Number, $"in the juice bar [{step.Direction}] ends with whom it means: 0 for the left partner, 1 for the right");
        else if (!script.IsBookOfDates && step.Person is not null)
            mistakes.Add(step.Source.Number, "only the juice bar has a second partner");
    }

    /// <summary>
    /// Cuts the word where the price pattern matches: the text before the match is the word, the
    /// first group is the price. Without a match the whole word comes back with an empty price, not
    /// null, so callers test its length.
    /// </summary>
    public static (string Word, string Price) SplitPrice(string word)
    {
        var price = Price().Match(word);
        return price.Success ? (word[..price.Index], price.Groups[1].Value) : (word, "");
    }
}
