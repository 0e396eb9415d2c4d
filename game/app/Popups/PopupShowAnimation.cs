namespace Kestrune.Data.Enums;

/// <summary>A popup's entrance and exit animation.</summary>
public enum PopupShowAnimation
{
    None = 0,
    Fade = 1,
    Left = 2,
    Right = 3,
    Top = 4,
    Bottom = 5,
}
