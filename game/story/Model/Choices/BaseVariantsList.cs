using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A point where the player chooses.</summary>
public abstract class BaseVariantsList : ChatAction
{
    /// <summary>The answers while the book is being built; never saved.</summary>
    [JsonIgnore]
    public List<ChatAction> VariantsList { get; } = [];

    /// <summary>Copies the answers of the matching class into the typed list.</summary>
    public abstract void Cast();
}
