namespace Kestrune.Manager;

/// <summary>The open book's texts, the answers given in it, and how the player's lines were paid for.</summary>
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

    /// <summary>Replaces the placeholders {0}, {1} and so on with the names of the given persons.</summary>
    public string FillNames(string text, string personsId)
    {
        if (personsId.Length == 0)
            return text;

        var names = _currentBook?.ProfileNameMap ?? [];
        return Format.Text(text, [.. personsId.Split(';').Select(key => names.GetValueOrDefault(key, ""))]);
    }

    /// <summary>The index of the answer given at this choice; null if it is unanswered.</summary>
    public int? FindSelectedVariant(string uid) =>
        uid.Length > 0 ? _currentBookProgressData?.SelectedVariants.Find(saved => saved.Uid == uid)?.VariantNumber : null;

    /// <summary>Remembers how a line of the player was paid for. The key is the line's id and its text.</summary>
    public void SaveMessageType(string priceId, string key)
    {
        if (_currentBookProgressData is not { } record || string.IsNullOrEmpty(key) || string.IsNullOrEmpty(priceId))
            return;

        if (priceId.Contains("coins"))
            record.CoinMessages.Add(key);
        else if (priceId.Contains("gift"))
            record.GiftMessages.Add(key);
        else if (priceId == "newChapter")
            record.NewChapterMessages.Add(key);
    }

    /// <summary>The bubble style of a line. Paid lines are looked up by id, not by text, so they keep their style in every language.</summary>
    public int GetMessageBackground(string uid, string text)
    {
        if (uid.Length == 0 || _currentBookProgressData is not { } record)
            return GetMessageBackground(text);

        return record.CoinMessages.Exists(IsLine) ? 1 : record.GiftMessages.Exists(IsLine) ? 2 : 0;

        bool IsLine(string key) => key.StartsWith(uid, StringComparison.Ordinal);
    }

    /// <summary>The bubble of a line: 1 for coins, 2 for gifts, 3 for a skipped wait, 0 for all others.</summary>
    public int GetMessageBackground(string key)
    {
        if (_currentBookProgressData is not { } record)
            return 0;

        return record.CoinMessages.Contains(key) ? 1
            : record.GiftMessages.Contains(key) ? 2
            : record.NewChapterMessages.Contains(key) ? 3
            : 0;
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
