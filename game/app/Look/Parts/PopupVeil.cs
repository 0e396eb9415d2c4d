namespace Kestrune;

/// <summary>The blurred, tinted backdrop of a popup. Add it as the view's first child.</summary>
public sealed class PopupVeil : Backdrop
{
    public PopupVeil()
    {
        Blur = 9;
        Color = Colors.Scrim;
    }
}
