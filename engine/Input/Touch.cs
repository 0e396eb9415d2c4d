namespace Kestrune.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Ended,

    /// <summary>Interrupted by the system; produces no tap.</summary>
    Cancelled,
}

/// <summary>A touch or mouse button event, in canvas units.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position)
{
    public const int MouseId = -1;
}
