using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A choice among answers in the chat.</summary>
public sealed class MessageVariantsLists : BaseVariantsList
{
    public override string Type { get; set; } = nameof(ChatActions.MessageVariants);

    [JsonPropertyName("messages")]
    public List<MessageVariant> MessageVariantsList { get; set; } = [];

    public override bool ContainsActionsList => true;

    /// <summary>True if any answer has a price. Set the prices first.</summary>
    public bool IsSpecial => MessageVariantsList.Any(variant => variant.CurrencyPrice.Price > 0);

    public override List<ChatAction> GetAllActions() =>
        [this, .. MessageVariantsList.SelectMany(variant => variant.GetAllActions())];

    /// <summary>The book's own actions, not copies.</summary>
    public override List<ChatAction> GetAllActions(int variant) => [.. MessageVariantsList[variant].ActionsList];

    public override List<List<ChatAction>> GetAllActionsVariants() =>
        [.. MessageVariantsList.Select(variant => variant.GetActionsList())];

    /// <summary>Call when the choice starts, because prices may have changed since it was last shown.</summary>
    public void SetCurrencyPrice(GameDataManager gameDataManager)
    {
        foreach (var answer in MessageVariantsList)
            answer.SetPrice(gameDataManager.GetCurrencyPrice(answer.PriceId), ExperienceSource.ChatPaidAnswer, gameDataManager);
    }

    public void SetTranslations(ProgressManager progressManager)
    {
        foreach (var answer in MessageVariantsList)
            answer.Message = progressManager.GetAnswerText(answer);
    }

    public override void Cast() => MessageVariantsList.AddRange(VariantsList.OfType<MessageVariant>());
}
