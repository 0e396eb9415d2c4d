using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A background in the player's room.</summary>
public sealed class DateARBackground : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.DateARBackground);

    [JsonPropertyName("image_id")]
    public string ImageId { get; set; } = "";

    [JsonPropertyName("align")]
    public ImageAlign Align { get; set; } = ImageAlign.Center;

    public DateARBackground()
    {
    }

    /// <param name="imageId">The picture.</param>
    /// <param name="action">Part of the authored line; nothing depends on it.</param>
    /// <param name="align">"left", "center" or "right".</param>
    public DateARBackground(string imageId, string action, string align)
    {
        ImageId = imageId;
        Align = ImageAligns.Parse(align);
    }
}
