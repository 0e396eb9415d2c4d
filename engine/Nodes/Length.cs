namespace Kestrune.Engine;

/// <summary>A width or a height: units, as much as the content needs (the default), or a share of the room there is.</summary>
public readonly record struct Length
{
    private readonly Kind _kind;

    private Length(Kind kind, float value)
    {
        _kind = kind;
        Value = value;
    }

    private enum Kind : byte
    {
        Fit,
        Units,
        Share,
    }

    public static Length Fit => default;

    public static Length Fill => new(Kind.Share, 1);

    /// <summary>Units, or the weight of a share.</summary>
    public float Value { get; }

    public bool IsFit => _kind == Kind.Fit;

    public bool IsUnits => _kind == Kind.Units;

    public bool IsShare => _kind == Kind.Share;

    public static implicit operator Length(float units) =>
        units >= 0 ? new(Kind.Units, units) : throw new ArgumentOutOfRangeException(nameof(units), units, "A length cannot be negative.");

    /// <summary>In a row or column its weight among those that fill, elsewhere this part of the parent.</summary>
    public static Length Share(float weight) =>
        weight > 0 ? new(Kind.Share, weight) : throw new ArgumentOutOfRangeException(nameof(weight), weight, "A share must be positive.");

    public override string ToString() => IsFit ? "fit" : IsShare ? $"share {Value}" : $"{Value}";
}
