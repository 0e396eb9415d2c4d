namespace Kestrune.Engine;

/// <summary>A run of uniformly styled text, or one inline sprite.</summary>
public sealed record TextSpan(string Text, SpanLook Look, string? Sprite = null);

/// <summary>The style overrides from markup. Null falls back to the label's style.</summary>
public sealed record SpanLook
{
    public static readonly SpanLook Plain = new();

    public string? Font { get; init; }

    public int? Weight { get; init; }

    public float? Size { get; init; }

    public SKColor? Color { get; init; }

    public Outline? Outline { get; init; }

    public TextAlign? Align { get; init; }

    /// <summary>The baseline offset in units; up is positive.</summary>
    public float Raised { get; init; }

    public bool Italic { get; init; }

    public bool Underline { get; init; }

    public bool Strike { get; init; }
}
