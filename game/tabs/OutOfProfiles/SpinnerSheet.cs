namespace Kestrune.Views;

/// <summary>The paper that lies over the spinner's table when there is nobody to spin for.</summary>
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
