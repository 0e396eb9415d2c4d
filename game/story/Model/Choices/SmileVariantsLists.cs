using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A choice among smiles. Nothing branches off.</summary>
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

    /// <summary>When the choice starts: prices may have changed since it was shown last.</summary>
    public void SetCurrencyPrice(GameDataManager gameDataManager)
    {
        foreach (var smile in SmileVariantsList)
            smile.CurrencyPrice = gameDataManager.GetCurrencyPrice(smile.Price);
    }

    public override void Cast() => SmileVariantsList.AddRange(VariantsList.OfType<SmileVariant>());
}
