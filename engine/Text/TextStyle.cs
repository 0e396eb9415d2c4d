namespace Kestrune.Engine;

public enum TextAlign
{
    /// <summary>Left for left-to-right text, right for right-to-left text.</summary>
    Start,
    Center,
    End,
    Left,
    Right,
}

/// <summary>A text outline, drawn behind the glyphs.</summary>
public sealed record Outline(SKColor Color, float Width);

/// <summary>A soft text shadow.</summary>
public sealed record TextShadow(SKColor Color, float Blur, float Down = 0);

/// <summary>A text style. The game defines its own named set.</summary>
public sealed record TextStyle
{
    /// <summary>The default family when null.</summary>
    public string? Font { get; init; }

    public int Weight { get; init; } = 400;

    public float Size { get; init; } = 16;

    /// <summary>The distance between baselines.</summary>
    public float LineHeight { get; init; } = 22;

    public SKColor Color { get; init; } = SKColors.Black;

    public float LetterSpacing { get; init; }

    public Outline? Outline { get; init; }

    public TextShadow? Shadow { get; init; }
}
