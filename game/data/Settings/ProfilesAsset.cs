using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>All characters, and the sheet they were imported from.</summary>
public sealed class ProfilesAsset
{
    /// <summary>Ends the book id and the name of a character's second card.</summary>
    public const string SecondAudience = "_lgbt";

    public Profiles Profiles { get; set; } = new();

    [JsonPropertyName("tableId")]
    public string TableId { get; set; } = "";

    /// <summary>
    /// Authors write each character once. The second card is the same person for players of their own gender, with a
    /// book of its own.
    /// </summary>
    public void OfferToBothAudiences()
    {
        var books = Profiles.ProfilesList.Select(static profile => profile.BundleId).ToHashSet();
        foreach (var profile in Profiles.ProfilesList.ToArray())
        {
            if (profile.Gender is not ("f" or "m") || profile.BundleId.Length == 0 || books.Contains(profile.BundleId + SecondAudience))
                continue;

            var second = profile.Clone();
            second.ProfileName += SecondAudience;
            second.BundleId += SecondAudience;
            second.Gender = profile.Gender == "f" ? "ma" : "fa";
            Profiles.ProfilesList.Add(second);
        }
    }
}
