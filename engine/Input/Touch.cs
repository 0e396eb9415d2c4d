namespace Kestrune.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Ended,

    /// <summary>The system took it away: no tap.</summary>
    Cancelled,
}

/// <summary>A finger or the pressed mouse, in units of the canvas.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position);
