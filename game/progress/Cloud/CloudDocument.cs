using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Manager;

/// <summary>
/// Turns a player's save into the cloud's JSON and back: compact, enums by name, times in UTC,
/// photo classes chosen by their members. This takes many milliseconds, so do it on the <see cref="CloudWorker"/>.
/// </summary>
public sealed class CloudDocument
{
    private readonly JsonSerializerOptions _options;

    public CloudDocument(IClock clock)
    {
        _options = new()
        {
            IncludeFields = true,
            PropertyNameCaseInsensitive = true,
            Converters =
            {
                new JsonStringEnumConverter(), new UtcTimeConverter(() => clock.Zone), new SavedNumberConverter<float>(), new SavedNumberConverter<double>(),
            },
            TypeInfoResolver = new NullToEmptyListResolver { Modifiers = { DescribeActions } },
        };

        // The converter gets options without itself, to avoid infinite recursion.
        _options = new(_options) { Converters = { new PhotoConverter(_options) } };
    }

    public string Write(SaveDataServer save) => JsonSerializer.Serialize(save, _options);

    /// <summary>Returns null for an empty text or a JSON null. Throws if the text is not a save.</summary>
    public SaveDataServer? Read(string? json)
    {
        if (string.IsNullOrWhiteSpace(json) || JsonSerializer.Deserialize<SaveDataServer>(json, _options) is not { } save)
            return null;

        if (save.m_booksProgressDictionary is { } books)
            save.m_booksProgressDictionary = books.Where(IsBook).ToDictionary();
        return save;
    }

    /// <summary>Book ids become file names, so an id from the cloud must not be able to name another file.</summary>
    private static bool IsBook(KeyValuePair<string, BookProgressData> book)
    {
        if (book.Value?.BookId == book.Key && SaveName.IsFor(book.Key, typeof(BookProgressData)))
            return true;

        Log.Warning("The cloud's save holds a book under a name that no book can have; it is left out");
        return false;
    }

    private static void DescribeActions(JsonTypeInfo type)
    {
        if (!type.Type.IsAssignableTo(typeof(ChatAction)))
            return;

        // The concrete class follows from the field, for photos from the content.
        type.PolymorphismOptions = null;
        foreach (var name in new[] { nameof(ChatAction.ChapterIndex), nameof(ChatAction.ChatActionUid) })
        {
            if (type.Properties.FirstOrDefault(property => property.Name == name) is { } property)
                type.Properties.Remove(property);
        }
    }
}
