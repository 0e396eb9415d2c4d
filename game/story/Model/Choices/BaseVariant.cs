using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>An answer and the branch of actions that follows it.</summary>
public abstract class BaseVariant : ChatAction
{
    [JsonPropertyName("actions_list")]
    public List<ChatAction> ActionsList { get; set; } = [];

    public override List<ChatAction> GetAllActions() => [this, .. ActionsList.SelectMany(action => action.GetAllActions())];

    public override List<ChatAction> GetActionsList() => [.. ActionsList.Select(action => action.Clone())];
}
