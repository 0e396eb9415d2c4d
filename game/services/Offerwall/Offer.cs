/*
 * Lists the offers and derives their text keys: "water" gives loc_offer_water_title. The Id is
 * also what marks an offer as done, so it must be unique.
 */
namespace Kestrune.Data;

/// <summary>An offerwall task that pays credits.</summary>
internal sealed record Offer(string Id, int Credits, string SpriteId)
{
    public static readonly IReadOnlyList<Offer> All =
    [
        new("water", 5, "cocktail"),
        new("window", 5, "plants"),
        new("letter", 10, "letter"),
    ];

    public string TitleKey => $"loc_offer_{Id}_title";

    public string TextKey => $"loc_offer_{Id}_text";
}
