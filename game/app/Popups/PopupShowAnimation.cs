namespace Kestrune.Data.Enums;

/// <summary>How a popup comes and goes.</summary>
public enum PopupShowAnimation
{
    None = 0,
    Fade = 1,
    Left = 2,
    Right = 3,
    Top = 4,
    Bottom = 5,
}
