using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A choice among answers on a date. It hands out copies of its branches, never the book's own actions.</summary>
public sealed class DateMessageVariantsLists : BaseVariantsList
{
    public override string Type { get; set; } = nameof(ChatActions.DateMessageVariants);

    [JsonPropertyName("messages")]
    public List<DateMessageVariant> MessageVariantsList { get; set; } = [];

    public override bool ContainsActionsList => true;

    /// <summary>Some answer costs something. The prices must have been set before.</summary>
    public bool IsSpecial => MessageVariantsList.Any(variant => variant.CurrencyPrice.Price > 0);

    public override List<ChatAction> GetAllActions() =>
        [this, .. MessageVariantsList.SelectMany(variant => variant.GetAllActions())];

    public override List<List<ChatAction>> GetAllActionsVariants() =>
        [.. MessageVariantsList.Select(variant => variant.GetActionsList())];

    public override List<ChatAction> GetAllActions(int variant) => MessageVariantsList[variant].GetActionsList();

    public override List<ChatAction> GetAllActions(string id) =>
        MessageVariantsList.Find(variant => variant.UID == id)?.GetActionsList() ?? [];

    public override void Cast() => MessageVariantsList.AddRange(VariantsList.OfType<DateMessageVariant>());
}
