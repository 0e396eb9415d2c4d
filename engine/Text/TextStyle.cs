namespace Kestrune.Engine;

public enum TextAlign
{
    /// <summary>Left, or right when the text is written from the right.</summary>
    Start,
    Center,
    End,
    Left,
    Right,
}

/// <summary>A line around letters, drawn below them.</summary>
public sealed record Outline(SKColor Color, float Width);

/// <summary>A soft shadow, as texts on photos have.</summary>
public sealed record TextShadow(SKColor Color, float Blur, float Down = 0);

/// <summary>How a text looks. The game names its own: they are its design system.</summary>
public sealed record TextStyle
{
    /// <summary>The default family when null.</summary>
    public string? Font { get; init; }

    public int Weight { get; init; } = 400;

    public float Size { get; init; } = 16;

    /// <summary>From one baseline to the next.</summary>
    public float LineHeight { get; init; } = 22;

    public SKColor Color { get; init; } = SKColors.Black;

    public float LetterSpacing { get; init; }

    public Outline? Outline { get; init; }

    public TextShadow? Shadow { get; init; }
}
