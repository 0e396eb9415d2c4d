namespace Kestrune.Engine;

/// <summary>A stretch of text that looks the same throughout, or one inline picture.</summary>
public sealed record TextSpan(string Text, SpanLook Look, string? Sprite = null);

/// <summary>What the markup around a stretch of text changes; null leaves it to the label's style.</summary>
public sealed record SpanLook
{
    public static readonly SpanLook Plain = new();

    public string? Font { get; init; }

    public int? Weight { get; init; }

    public float? Size { get; init; }

    public SKColor? Color { get; init; }

    public Outline? Outline { get; init; }

    public TextAlign? Align { get; init; }

    /// <summary>Up, in units.</summary>
    public float Raised { get; init; }

    public bool Italic { get; init; }

    public bool Underline { get; init; }

    public bool Strike { get; init; }

    public string? Link { get; init; }
}
