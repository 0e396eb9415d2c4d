namespace Kestrune;

/// <summary>What a popup is written on. Keeps taps from the veil behind it.</summary>
public class PopupPaper : Box
{
    public PopupPaper()
    {
        Color = Colors.Paper;
        Corners = Sizes.PopupCorner;
        Shadow = Shadows.Popup;
        Width = Sizes.PopupWidth;
        Solid = true;
    }
}
