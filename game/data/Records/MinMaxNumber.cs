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

    /// <summary>Not symmetric: true when the range on the left contains the minimum of the right one.</summary>
    public static bool operator ==(MinMaxNumber range, MinMaxNumber number) => range.Contains(number.Min);

    public static bool operator !=(MinMaxNumber range, MinMaxNumber number) => !(range == number);

    public bool Contains(int number) => number >= Min && number <= Max;

    /// <summary>Unlike the operator, compares both ends, as collections expect.</summary>
    public override bool Equals(object? obj) => obj is MinMaxNumber other && (Min, Max) == (other.Min, other.Max);

    public override int GetHashCode() => HashCode.Combine(Min, Max);
}
