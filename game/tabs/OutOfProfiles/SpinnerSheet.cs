namespace Kestrune.Views;

/// <summary>A sheet that covers the lower part of the Match page while the deck is empty.</summary>
public abstract class SpinnerSheet : Box
{
    protected SpinnerSheet()
    {
        Width = Length.Fill;
        Anchor = Anchor.Bottom;
        Color = Colors.Paper;
        Corners = new(Sizes.PopupCorner, Sizes.PopupCorner, 0, 0);
        Shadow = Shadows.Floating with { Down = -4 };
        Solid = true;
    }
}
