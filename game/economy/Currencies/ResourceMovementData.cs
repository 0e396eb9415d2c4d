namespace Kestrune.Data;

public enum ResourceMovementActionType
{
    income = 0,
    outcome = 1,
}

/// <summary>One grant or spend: which currency moved, which way, how much, what was left, and where in the game.</summary>
public sealed class ResourceMovementData
{
    public string ResourceId = "";
    public ResourceMovementActionType MovementActionType;
    public int Value;
    public int TotalValue;
    public ResourceTargetPlacement Placement;
    public Dictionary<string, object>? Parameters;

    /// <summary>Stores the values as "p1", "p2" and so on.</summary>
    public void AddParams(IReadOnlyList<object>? values)
    {
        if (values is null)
            return;

        Parameters = [];
        for (var i = 0; i < values.Count; i++)
            Parameters[$"p{i + 1}"] = values[i];
    }

    /// <summary>Stores a copy of the named values.</summary>
    public void AddParams(IReadOnlyDictionary<string, object> values) => Parameters = new(values);
}
