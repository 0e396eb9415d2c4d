using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A choice among smiles. It has no branches.</summary>
public sealed class SmileVariantsLists : BaseVariantsList
{
    public override string Type { get; set; } = nameof(ChatActions.SmileVariants);

    [JsonPropertyName("smiles")]
    public List<SmileVariant> SmileVariantsList { get; set; } = [];

    public SmileVariant? SelectedSmile { get; set; }

    public override List<ChatAction> GetAllActions(int variant)
    {
        SelectedSmile = SmileVariantsList[variant];
        return [];
    }

    /// <summary>Call when the choice starts, because prices may have changed since it was last shown.</summary>
    public void SetCurrencyPrice(GameDataManager gameDataManager)
    {
        foreach (var smile in SmileVariantsList)
            smile.CurrencyPrice = gameDataManager.GetCurrencyPrice(smile.Price);
    }

    public override void Cast() => SmileVariantsList.AddRange(VariantsList.OfType<SmileVariant>());
}
