using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A character comes, goes or changes face on a date.</summary>
public sealed class DateCharacter : ChatAction
{
    public const string NeutralEmotion = "neutral";

    /// <summary>Nothing put on, taken off or held.</summary>
    public const string PlainLook = "plain";

    public override string Type { get; set; } = nameof(ChatActions.DateCharacter);

    /// <summary>Names the art: an atlas with the body and one face for each emotion.</summary>
    [JsonPropertyName("image_id")]
    public string ImageId { get; set; } = "";

    [JsonPropertyName("emoji_image_id")]
    public string EmojiId { get; set; } = NeutralEmotion;

    /// <summary>"0" or "1".</summary>
    [JsonPropertyName("Person")]
    public string PersonId { get; set; } = "";

    /// <summary>"show", "hide", "show_left", "show_right", "hide_left" or "hide_right"; anything else: stays where it is.</summary>
    public string CharacterAction { get; set; } = "";

    /// <summary>What the character puts on, takes off or holds from now on. Null: the look stays as it is.</summary>
    public string? Look { get; set; }

    /// <summary>0 when <see cref="PersonId"/> is no number.</summary>
    [JsonIgnore]
    public int PersonNumber => int.TryParse(PersonId, out var number) ? number : 0;

    public DateCharacter()
    {
    }

    public DateCharacter(string imageId, string emotion, string characterAction, string personId)
    {
        ImageId = imageId;
        EmojiId = emotion.Length > 0 ? emotion : NeutralEmotion;
        CharacterAction = characterAction;
        PersonId = personId;
    }
}
