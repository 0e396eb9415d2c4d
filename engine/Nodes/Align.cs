namespace Kestrune.Engine;

/// <summary>Where children lie across a row's or column's line.</summary>
public enum Align
{
    Start,
    Center,
    End,
    Stretch,
}

/// <summary>Where children lie along the line when there is room left.</summary>
public enum Justify
{
    Start,
    Center,
    End,
    Between,
}
