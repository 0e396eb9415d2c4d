using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A line in the chat.</summary>
public class Message : ChatAction
{
    public const long CharacterSide = 0;
    public const long PlayerSide = 1;

    public override string Type { get; set; } = nameof(ChatActions.Message);

    [JsonPropertyName("side")]
    public long Side { get; set; }

    /// <summary>Filled from the book's texts before the line shows.</summary>
    [JsonPropertyName("message")]
    public string MessageText { get; set; } = "";

    [JsonPropertyName("message_index")]
    public int TranslationIndex { get; set; }

    /// <summary>The keys of the persons whose names fill the text's placeholders, separated by ";".</summary>
    public string PersonsId { get; set; } = "";

    public bool IsWaitComplete { get; set; }

    public bool HideAvatar { get; set; }

    public override bool ShowAvatar => true;

    public Message()
    {
    }

    public Message(int translationIndex, bool rightSide, string persons = "")
    {
        TranslationIndex = translationIndex;
        Side = rightSide ? PlayerSide : CharacterSide;
        PersonsId = persons;
    }

    public Message(string leftText, string rightText)
    {
        if (leftText.Length == 0 && rightText.Length > 0)
            Side = PlayerSide;
        MessageText = leftText.Length > 0 ? leftText : rightText;
    }
}
