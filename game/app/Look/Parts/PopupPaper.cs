namespace Kestrune;

/// <summary>The panel of a popup. It blocks taps to the background behind it.</summary>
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
