/*
 * Carries a narrator's line either as an index into the book's texts or as ready text, depending
 * on which constructor ran.
 */
using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A narrator's line on a date.</summary>
public sealed class DateNarration : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.DateNarration);

    /// <summary>Filled from the book's texts before it shows.</summary>
    [JsonPropertyName("message")]
    public string MessageText { get; set; } = "";

    [JsonPropertyName("message_index")]
    public int MessageTranslationIndex { get; set; }

    public string PersonsId { get; set; } = "";

    public DateNarration()
    {
    }

    /// <summary>
    /// Leaves MessageText empty until the text for the index is filled in.
    /// </summary>
    public DateNarration(int translationIndex, string persons = "")
    {
        MessageTranslationIndex = translationIndex;
        PersonsId = persons;
    }

    /// <summary>
    /// Leaves the index at 0 and PersonsId empty.
    /// </summary>
    public DateNarration(string messageText)
    {
        MessageText = messageText;
    }
}
