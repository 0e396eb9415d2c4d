using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A character comes or goes in the player's room.</summary>
public sealed class DateARCharacter : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.DateARCharacter);

    [JsonPropertyName("template_id")]
    public string TemplateId { get; set; } = "";

    public string CharacterAction { get; set; } = "";

    /// <summary>The mood on the character's face.</summary>
    [JsonPropertyName("emoji_image_id")]
    public string EmojiId { get; set; } = DateCharacter.NeutralEmotion;

    /// <inheritdoc cref="DateCharacter.Look"/>
    public string? Look { get; set; }

    public DateARCharacter()
    {
    }

    public DateARCharacter(string templateId, string characterAction)
    {
        TemplateId = templateId;
        CharacterAction = characterAction;
    }
}
