namespace Kestrune.Manager;

/// <summary>What the open book says, and what was answered in it.</summary>
public sealed partial class ProgressManager
{
    /// <summary>In the language of the story; a text that is missing there is shown in English.</summary>
    public string GetBookText(int index)
    {
        foreach (var texts in new[] { CurrentTranslations, CurrentBookTranslations.GetValueOrDefault("en", []) })
        {
            if (index >= 0 && index < texts.Count)
                return texts[index];
        }

        Log.Warning($"{CurrentBookId} has no text {index}");
        return "";
    }

    public string GetAnswerText(MessageVariant answer) =>
        answer.UseTermLocalize ? Localization.Get(answer.LocalizationString) : GetBookText(answer.MessageIndex);

    /// <summary>Puts the names of the persons into the numbered places of a text: the first key's name into {0}.</summary>
    public string FillNames(string text, string personsId)
    {
        if (personsId.Length == 0)
            return text;

        var names = _currentBook?.ProfileNameMap ?? [];
        return Format.Text(text, [.. personsId.Split(';').Select(key => names.GetValueOrDefault(key, ""))]);
    }

    /// <summary>The number of the answer given at this choice; none while it is open.</summary>
    public int? FindSelectedVariant(string uid) =>
        uid.Length > 0 ? _currentBookProgressData?.SelectedVariants.Find(saved => saved.Uid == uid)?.VariantNumber : null;

    /// <summary>The bubble of a line. One that was paid for keeps it in every language: its id decides, not its words.</summary>
    public int GetMessageBackground(string uid, string text)
    {
        if (uid.Length == 0 || _currentBookProgressData is not { } record)
            return GetMessageBackground(text);

        return record.CoinMessages.Exists(IsLine) ? 1 : record.GiftMessages.Exists(IsLine) ? 2 : 0;

        bool IsLine(string key) => key.StartsWith(uid, StringComparison.Ordinal);
    }

    /// <summary>The six analytics parameters of a spend or grant inside a story.</summary>
    public IReadOnlyList<object> StoryParameters(object place, string source, string id) =>
    [
        CurrentProfile?.BundleId ?? "",
        CurrentProfile?.Gender ?? "",
        CurrentProfile?.IsPaid == true ? 1 : 0,
        place,
        source,
        id,
    ];
}
