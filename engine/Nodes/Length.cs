namespace Kestrune.Engine;

/// <summary>A width or height: fixed units, fit to content (the default), or a share of the available space.</summary>
public readonly struct Length : IEquatable<Length>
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

    /// <summary>In a row or column, a weight among the filling children; elsewhere, a fraction of the parent.</summary>
    public static Length Share(float weight) =>
        weight > 0 ? new(Kind.Share, weight) : throw new ArgumentOutOfRangeException(nameof(weight), weight, "A share must be positive.");

    public static bool operator ==(Length a, Length b) => a.Equals(b);

    public static bool operator !=(Length a, Length b) => !a.Equals(b);

    public bool Equals(Length other) => _kind == other._kind && Value == other.Value;

    public override bool Equals(object? other) => other is Length length && Equals(length);

    public override int GetHashCode() => HashCode.Combine((int)_kind, Value);

    public override string ToString() => IsFit ? "fit" : IsShare ? $"share {Value}" : $"{Value}";
}
