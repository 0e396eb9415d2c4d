using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Manager;

/// <summary>Photos carry no class in the document: what they hold tells whether they are evening photos, gift photos or plain ones.</summary>
internal sealed class PhotoConverter(JsonSerializerOptions plainOptions) : JsonConverter<Photo>
{
    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(Photo));

    public override Photo? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var document = JsonDocument.ParseValue(ref reader);
        var photo = document.RootElement;
        return (Photo?)photo.Deserialize(type == typeof(GiftsPhoto) ? type : KindOf(photo), plainOptions);
    }

    public override void Write(Utf8JsonWriter writer, Photo value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value, value.GetType(), plainOptions);

    private static Type KindOf(JsonElement photo)
    {
        if (photo.ValueKind != JsonValueKind.Object)
            return typeof(Photo);

        if (photo.TryGetProperty(nameof(Photo.IsExtraPhoto), out var isExtra) && isExtra.ValueKind == JsonValueKind.True)
            return typeof(ExtraPhoto);

        return photo.TryGetProperty("photoGiftsType", out _) ? typeof(GiftsPhoto) : typeof(Photo);
    }
}
