namespace Kestrune.Data;

/// <summary>A range of whole numbers, both ends included.</summary>
public readonly struct MinMaxNumber
{
    public int Min { get; init; }

    public int Max { get; init; }

    public MinMaxNumber(int number)
    {
        Min = number;
        Max = number;
    }

    public MinMaxNumber(int min, int max)
    {
        Min = min;
        Max = max;
    }

    public bool Contains(int number) => number >= Min && number <= Max;
}
