namespace Kestrune.Compiler;

/// <summary>Validates directions: the commands in brackets and their arguments.</summary>
internal sealed partial class BookRules
{
    private static readonly string[] ChatDirections =
        ["like", "smiles", "snap", "photo", "evening", "keep", "reward", "date", "room", "end"];

    private static readonly string[] DateDirections = ["place", "enter", "leave", "face", "dim", "end"];

    private static readonly string[] PhotoDirections = ["snap", "photo", "evening", "keep"];

    private void CheckDirection(Step step, bool onDate, bool inBranch)
    {
        var line = step.Source.Number;
        if (!mistakes.Knows(line, "direction", step.Direction, onDate ? DateDirections : ChatDirections))
            return;
        if (inBranch && step.Direction is "reward" or "keep" or "date" or "room" or "end")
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
                if (mistakes.Knows(line, "photo", first, script.Photos.Where(listed => listed.Gift.Length == 0).Select(listed => listed.Name)) && !_sentPhotos.Add(first))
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
            case "end" or "dim":
                Count(0, 0);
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
                Person(2);
                break;
            case "leave":
                Count(0, 2);
                mistakes.Knows(line, "side", words.FirstOrDefault("center"), ["left", "right", "center"]);
                Person(1);
                break;
            case "face":
                Count(1, 2);
                Mood(words);
                Person(1);
                break;
        }

        void Count(int fewest, int most)
        {
            if (words.Length < fewest || words.Length > most)
                mistakes.Add(line, $"[{step.Direction}] has {(fewest == most ? fewest : $"{fewest} to {most}")} words behind it, here are {words.Length}");
        }

        void Person(int position)
        {
            if (script.IsBookOfDates && words.ElementAtOrDefault(position) is not ("0" or "1"))
                mistakes.Add(line, $"in the juice bar [{step.Direction}] ends with whom it means: 0 for the left partner, 1 for the right");
            else if (!script.IsBookOfDates && words.Length > position)
                mistakes.Add(line, "only the juice bar has a second partner");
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
}
