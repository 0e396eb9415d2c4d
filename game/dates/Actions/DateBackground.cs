using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>Sets a date's background picture and its alignment.</summary>
public sealed class DateBackground : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.DateBackground);

    [JsonPropertyName("image_id")]
    public string ImageId { get; set; } = "";

    [JsonPropertyName("align")]
    public ImageAlign Align { get; set; } = ImageAlign.Center;

    public DateBackground()
    {
    }

    /// <param name="imageId">The picture.</param>
    /// <param name="action">Part of the authored line; nothing depends on it.</param>
    /// <param name="align">"left", "center" or "right".</param>
    public DateBackground(string imageId, string action, string align)
    {
        ImageId = imageId;
        Align = ImageAligns.Parse(align);
    }
}
