using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>The background that takes the place of the camera's picture.</summary>
public sealed class DateARBackgroundSex : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.DateARBackgroundSex);

    [JsonPropertyName("image_id")]
    public string ImageId { get; set; } = "";

    [JsonPropertyName("align")]
    public ImageAlign Align { get; set; } = ImageAlign.Center;

    public DateARBackgroundSex()
    {
    }

    /// <param name="imageId">The picture.</param>
    /// <param name="action">Part of the authored line; nothing depends on it.</param>
    /// <param name="align">"left", "center" or "right".</param>
    public DateARBackgroundSex(string imageId, string action, string align)
    {
        ImageId = imageId;
        Align = ImageAligns.Parse(align);
    }
}
