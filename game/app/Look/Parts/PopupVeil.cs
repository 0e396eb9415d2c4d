namespace Kestrune;

/// <summary>Between a popup and the screen under it: blurred and plum. The first child of a popup view.</summary>
public sealed class PopupVeil : Backdrop
{
    public PopupVeil()
    {
        Blur = 9;
        Color = Colors.Scrim;
    }
}
