using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>An answer the player can give. Alone in a list it is simply tapped to go on.</summary>
public class MessageVariant : BaseVariant
{
    public override string Type { get; set; } = nameof(ChatActions.MessageVariant);

    [JsonPropertyName("price")]
    public string PriceId { get; set; } = "";

    /// <summary>Filled when the choice starts.</summary>
    [JsonPropertyName("message")]
    public string Message { get; set; } = "";

    [JsonPropertyName("message_index")]
    public int MessageIndex { get; set; }

    public float SympathyProgress { get; set; }

    /// <summary>The chapter's sympathy after this answer; 0 or less leaves it as it is.</summary>
    public float SympathyTotal { get; set; } = -1;

    [JsonIgnore]
    public CurrencyPrice CurrencyPrice { get; set; } = new();

    public string LocalizationString { get; set; } = "";

    /// <summary>The text is an interface text key instead of a book text.</summary>
    public bool UseTermLocalize { get; set; }

    public int ExpCount { get; set; }

    public ExperienceSource ExperienceSource { get; set; }

    /// <summary>The suffix tells the answer from the player's line that follows it, which has the same UID.</summary>
    public override string ChatActionUid => string.IsNullOrEmpty(UID) ? "" : UID + "_i";

    public MessageVariant()
    {
    }

    public MessageVariant(string message, string priceId)
    {
        Message = message;
        PriceId = priceId;
    }

    public MessageVariant(int messageIndex, string priceId)
    {
        MessageIndex = messageIndex;
        PriceId = priceId;
    }

    /// <summary>Sets the current price. Only a paid answer earns experience.</summary>
    public void SetPrice(CurrencyPrice price, ExperienceSource source, GameDataManager gameDataManager)
    {
        CurrencyPrice = price;
        if (price.Price <= 0)
            return;

        ExperienceSource = source;
        ExpCount = gameDataManager.GetXpCount(source);
    }
}
