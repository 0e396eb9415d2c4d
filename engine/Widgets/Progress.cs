namespace Kestrune.Engine;

/// <summary>The base of progress indicators: a colour that fills a track.</summary>
public abstract class Progress : Node
{
    private float _value;
    private SKColor _color = SKColors.DodgerBlue;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => _value;
        set => ChangeLook(ref _value, Math.Clamp(value, 0, 1));
    }

    public SKColor Track { get; init; } = SKColors.LightGray;

    public SKColor Color
    {
        get => _color;
        set => ChangeLook(ref _color, value);
    }
}
