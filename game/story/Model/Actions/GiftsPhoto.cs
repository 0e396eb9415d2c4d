using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A photo that is bought with a photo gift, and the message sent with it.</summary>
public sealed class GiftsPhoto : Photo
{
    [JsonPropertyName("message")]
    public Message? Message { get; set; }

    [JsonPropertyName("photoGiftsType")]
    public PhotoGiftsType PhotoGiftsType { get; set; } = PhotoGiftsType.GiftFlow;

    public GiftsPhoto()
    {
    }

    public GiftsPhoto(string photoId, string price, int order, Message message, string giftType, string peppers = "")
        : base(photoId, price, peppers, order)
    {
        Message = message;
        PhotoGiftsType = Enum.Parse<PhotoGiftsType>(giftType);
    }
}
