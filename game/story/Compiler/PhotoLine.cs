/*
 * Turns one line of the photo list into a checked entry. Read peels off an optional gift prefix,
 * parses the indented message through StepReader, takes the name and hands the words to ReadLook,
 * which fills place, outfit, mood and details by position. Mistakes are collected rather than
 * thrown. Null comes back only for an unknown gift or a missing name, so an entry whose look is
 * wrong is still returned, perhaps with empty fields.
 */
using System.Globalization;

namespace Kestrune.Compiler;

/// <summary>An entry of the photo list at the end of a book. The compiler only validates its keywords; the art scripts draw it.</summary>
internal sealed class PhotoLine
{
    private static readonly string[] Options =
    [
        "pose", "view", "gaze", "nod", "left", "right", "prop", "beside", "wear", "shot", "zoom", "x", "y", "tilt", "light", "air",
        "peppers", "flip", "glance", "front",
    ];

    /// <summary>
    /// These may stand alone. Details then holds them with an empty value, so test for the key and
    /// not for its text.
    /// </summary>
    private static readonly string[] OptionsWithoutValue = ["flip", "glance", "front"];

    public required ScriptLine Source { get; init; }

    public required string Name { get; init; }

    /// <summary>The gift that buys the photo; empty for other photos.</summary>
    public string Gift { get; init; } = "";

    public bool IsEventGift { get; init; }

    /// <summary>The line sent with a gift photo or an evening photo.</summary>
    public Step? Message { get; init; }

    public string Place { get; private set; } = "";

    public string Outfit { get; private set; } = "";

    public string Mood { get; private set; } = "";

    public Dictionary<string, string> Details { get; } = [];

    public string Peppers => Details.GetValueOrDefault("peppers", "");

    public static PhotoLine? Read(ScriptLine line, Mistakes mistakes)
    {
        var words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        // A prefix counts only if a word follows it: "gift" on its own is read as a photo's name.
        var gift = words[0] is "gift" or "event" && words.Count > 1 ? words[1] : "";
        if (gift.Length > 0 && mistakes.Knows(line.Number, "gift", gift, Enum.GetNames<PhotoGiftsType>().Except([nameof(PhotoGiftsType.All)])) is false)
            return null;

        var message = new StepReader(mistakes).Read(line.Children, line.Text);
        // A wrong message is reported but does not drop the photo; its first step is still kept.
        if (message is not ([] or [{ Kind: StepKind.Line }]))
            mistakes.Add(line.Number, "only one indented line of the character is sent with a photo");

        var look = words.Skip(gift.Length > 0 ? 2 : 0).ToList();
        if (look.Count == 0)
        {
            mistakes.Add(line.Number, "the photo has no name");
            return null;
        }

        var photo = new PhotoLine
        {
            Source = line,
            Name = look[0],
            Gift = gift,
            IsEventGift = words[0] == "event",
            Message = message.FirstOrDefault(),
        };
        photo.ReadLook(look, mistakes);
        return photo;
    }

    private void ReadLook(List<string> look, Mistakes mistakes)
    {
        // The words after the colours shift with their number: with two colours the mood is word 5
        // and the details start at word 6, counting the name as 0.
        var colours = look.Skip(3).TakeWhile(word => word.StartsWith('#')).Count();
        if (colours is 0 or > 2 || look.Count < colours + 4)
        {
            mistakes.Add(Source.Number, $"photo \"{Name}\": after the name stand place, outfit, one or two colours, mood");
            return;
        }

        (Place, Outfit, Mood) = (look[1], look[2], look[3 + colours]);
        foreach (var colour in look.Skip(3).Take(colours))
        {
            if (colour.Length != 7 || !int.TryParse(colour.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _))
                mistakes.Add(Source.Number, $"\"{colour}\" is no colour; write it like #7f9fb3");
        }

        foreach (var word in look.Skip(colours + 4))
        {
            // Splits at the first "=" only, so a value may itself contain one.
            var parts = word.Split('=', 2);
            if (!mistakes.Knows(Source.Number, "detail of a photo", parts[0], Options))
                continue;
            // A detail that lacks its value is not stored, and of two equal keys the first wins.
            if (parts.Length < 2 && !OptionsWithoutValue.Contains(parts[0]))
                mistakes.Add(Source.Number, $"\"{word}\" needs a value: {word}=…");
            else if (!Details.TryAdd(parts[0], parts.ElementAtOrDefault(1) ?? ""))
                mistakes.Add(Source.Number, $"\"{parts[0]}\" stands twice");
        }

        if (Details.ContainsKey("peppers"))
            mistakes.Knows(Source.Number, "number of peppers", Peppers, ["1", "2", "3"]);
    }
}
