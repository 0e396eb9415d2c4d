using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>Tells extra photos, gift photos and plain ones apart by their members.</summary>
internal sealed class PhotoConverter(JsonSerializerOptions plainOptions) : JsonCreationConverter<Photo>(plainOptions)
{
    protected override Type ChooseType(Type declared, JsonElement json)
    {
        // A dictionary of gift photos cannot hold another kind.
        if (declared == typeof(GiftsPhoto))
            return declared;
        if (json.ValueKind != JsonValueKind.Object)
            return typeof(Photo);
        if (json.TryGetProperty(nameof(Photo.IsExtraPhoto), out var isExtra) && isExtra.ValueKind == JsonValueKind.True)
            return typeof(ExtraPhoto);

        return json.TryGetProperty("photoGiftsType", out _) ? typeof(GiftsPhoto) : typeof(Photo);
    }
}
