namespace Kestrune.Data;

/// <summary>One date box of the juice bar, as saved.</summary>
public sealed class DateBoxData
{
    /// <summary>The level that both characters need.</summary>
    public int LevelReq;
    public bool IsFinished;

    /// <summary>The box's number as text, from "1".</summary>
    public string DateId = "";

    /// <summary>The box's position, from 0: also the index of its date in the book.</summary>
    public int DateIndex;
}
