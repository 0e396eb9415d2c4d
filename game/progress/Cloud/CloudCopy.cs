namespace Kestrune.Data;

/// <summary>The account's cloud save as it was when it was compared with this device's progress.</summary>
public sealed record CloudCopy(SaveRelation Relation)
{
    /// <summary>Only if it holds something that this device lacks. Null also if it cannot be read.</summary>
    public SaveDataServer? Save { get; init; }

    /// <summary>The states that it has been through, the present one last. See <see cref="Manager.SaveHistory"/>.</summary>
    public List<string> States { get; init; } = [];

    /// <summary>The present one of its <see cref="States"/>. Null if the save cannot be read.</summary>
    public string? State => States.Count > 0 ? States[^1] : null;

    /// <summary>The league's roster; null if none was stored.</summary>
    public List<PlayerLeague>? League { get; init; }
}
