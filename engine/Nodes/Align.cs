namespace Kestrune.Engine;

/// <summary>Cross-axis alignment of the children of a row or column.</summary>
public enum Align
{
    Start,
    Center,
    End,
    Stretch,
}

/// <summary>Main-axis distribution of the children when there is space left.</summary>
public enum Justify
{
    Start,
    Center,
    End,
    Between,
}
