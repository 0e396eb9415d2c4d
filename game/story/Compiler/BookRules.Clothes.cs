using System.Text.RegularExpressions;

namespace Kestrune.Compiler;

/// <summary>Checks that the pictures show the clothes and presents which the words name.</summary>
internal sealed partial class BookRules
{
    private static readonly Dictionary<string, string[]> OutfitsWith = new()
    {
        ["tie"] = ["suit", "uniform"],
        ["button"] = ["shirt", "shirtRolled", "polo", "blouse", "uniform", "suit", "waistcoat", "cardigan", "coat", "apron"],
        ["dress"] = ["dress", "gown", "halter", "wrap"],
        ["jacket"] = ["leather", "blazer", "suit"],
    };

    private static readonly string[] OutfitsUpToTheChin = ["coat", "raincoat"];

    /// <param name="outfits">What each drawing wears there, in the order of the vocabulary's drawings.</param>
    private void CheckClothes(BookScript.Scene date, List<string> outfits)
    {
        if (vocabulary is null || script.IsBookOfDates || vocabulary.Drawings.IndexOf(script.Drawings[0]) is not (>= 0 and var guest))
            return;

        foreach (var step in BookScript.Nested(date.Steps))
        {
            var named = Garment().Match(step.Words).Groups["garment"].Value;
            if (named.Length > 0 && !OutfitsWith[named].Contains(outfits[guest]))
                mistakes.Add(step.Source.Number, $"the line names a {named}, but {script.Drawings[0]} wears \"{outfits[guest]}\" here; see art/cast.mjs");
        }
    }

    /// <param name="looks">What is drawn for each drawing there, in the order of the vocabulary's drawings.</param>
    private void CheckLooks(BookScript.Scene date, List<string> looks)
    {
        if (vocabulary is null)
            return;

        foreach (var step in BookScript.Nested(date.Steps).Where(static step => step is { Direction: "enter" or "face", Look: not null }))
        {
            var drawing = script.Drawings.ElementAtOrDefault(step.Person == "1" ? 1 : 0) ?? "";
            var drawn = looks.ElementAtOrDefault(vocabulary.Drawings.IndexOf(drawing)) ?? "";
            mistakes.Knows(step.Source.Number, $"look of {drawing}", step.Look!, [.. drawn.Split(' ', StringSplitOptions.RemoveEmptyEntries), DateCharacter.PlainLook]);
        }
    }

    private void CheckNecklace(PhotoLine photo)
    {
        if (photo.Gift != nameof(PhotoGiftsType.GiftNecklace))
            return;

        var worn = photo.Details.GetValueOrDefault("wear", "").Split(',');
        if (!worn.Contains("chain") && !worn.Contains("silver"))
            mistakes.Add(photo.Source.Number, "the present is in the picture: a necklace needs wear=chain or wear=silver");
        else if (photo.Details.GetValueOrDefault("pose") == "away" || OutfitsUpToTheChin.Contains(photo.Outfit))
            mistakes.Add(photo.Source.Number, "the necklace can't be seen from behind or under a coat");
    }

    // Of the guest, not of the player: "his top button", "in this dress", "in the good tie".
    [GeneratedRegex(@"\b(his|her|this|in the)( good| top| own)? (?<garment>tie|button|dress|jacket)s?\b", RegexOptions.IgnoreCase)]
    private static partial Regex Garment();
}
