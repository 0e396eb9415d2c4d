namespace Kestrune.Engine;

/// <summary>Why a tappable node is drawn highlighted.</summary>
internal enum Highlight
{
    None,

    /// <summary>The mouse is over it.</summary>
    Hovered,

    /// <summary>The Tab key has selected it.</summary>
    Selected,
}
