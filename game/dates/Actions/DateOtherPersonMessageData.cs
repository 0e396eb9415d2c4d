namespace Kestrune.Data;

/// <summary>A line of the date's other person.</summary>
public sealed class DateOtherPersonMessageData : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.DateThirdPersonMessage);

    /// <summary>The text key of the speaker's name; blank for the book's second character.</summary>
    public string PersonName { get; set; } = "";

    public int TranslationIndex { get; set; }

    public string Message { get; set; } = "";

    public string PersonIds { get; set; } = "";

    public int Person { get; set; }

    public DateOtherPersonMessageData()
    {
    }

    public DateOtherPersonMessageData(int translationIndex, string personName, int person, string personIds)
    {
        TranslationIndex = translationIndex;
        PersonName = personName;
        Person = person;
        PersonIds = personIds;
    }
}
