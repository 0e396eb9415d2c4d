using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>Stays in the chat and never reaches the gallery.</summary>
public sealed class ChatPhoto : Photo
{
    public override bool IsChatOnlyPhoto => true;

    public ChatPhoto()
    {
    }

    public ChatPhoto(string photoId, string price, string peppers = "", int order = 1) : base(photoId, price, peppers, order)
    {
    }
}

/// <summary>An evening photo that is added to the gallery without showing in the chat.</summary>
public sealed class ExtraPhoto : Photo
{
    public override bool IsExtraPhoto => true;

    public ExtraPhoto()
    {
    }

    public ExtraPhoto(string photoId, string price, string peppers = "", int order = 1) : base(photoId, price, peppers, order)
    {
    }
}

/// <summary>An evening photo that the character sends in the chat.</summary>
public sealed class ChatExtraPhoto : Photo
{
    public override bool IsExtraPhoto => true;

    public ChatExtraPhoto()
    {
    }

    public ChatExtraPhoto(string photoId, string price, string peppers = "", int order = 1) : base(photoId, price, peppers, order)
    {
    }
}

/// <summary>The photo offered when a chapter ends.</summary>
public sealed class ChapterPhoto : Photo
{
    [JsonPropertyName("placement")]
    public string Placement { get; set; } = "";

    public ChapterPhoto()
    {
    }

    public ChapterPhoto(string photoId, string price, string peppers = "", int order = 1) : base(photoId, price, peppers, order)
    {
    }
}
