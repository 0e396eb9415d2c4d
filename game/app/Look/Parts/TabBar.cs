/*
 * Lays the tab buttons out in a padded full-size row on a panel anchored to the bottom, with only
 * the upper corners rounded.
 */
namespace Kestrune;

/// <summary>The white panel at the lower edge that holds the tab buttons.</summary>
public sealed class TabBar : Box
{
    private readonly Row _row;

    public TabBar()
    {
        Width = Length.Fill;
        Height = Sizes.TabBar;
        Anchor = Anchor.Bottom;
        Color = Colors.Paper;
        Corners = new(Sizes.PopupCorner, Sizes.PopupCorner, 0, 0);
        // Negative, so the shadow falls upward onto the page.
        Shadow = Shadows.Floating with { Down = -4 };
        Solid = true;
        Children = [_row = new Row { Width = Length.Fill, Height = Length.Fill, Padding = new(8, 0) }];
    }

    public IReadOnlyList<TabButton> Tabs
    {
        init => _row.Children = value;
    }
}
