/*
 * Lays out the debug menu from groups that the caller has built: ShowGroups puts them in a
 * scrolling column, while Group and SwitchRow make the parts.
 */
namespace Kestrune.DebugTools;

/// <summary>The debug menu: groups of keys under headings.</summary>
internal sealed class DebugMenuViewPopup : DebugPage
{
    public void ShowGroups(params Node[] groups) => Show("Debug", new ScrollView
    {
        Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PageMargin, 0, Sizes.PageMargin, 16),
        Children = [new Column { Width = Length.Fill, Spacing = 8, Children = groups }],
    });

    public static Column Group(string heading, params Node[] rows) => new()
    {
        Width = Length.Fill, Spacing = DebugKey.Gap,
        Children = [new Label { Text = heading, Style = TextStyle.Tiny.In(Colors.InkSoft), Margin = new(2, 2, 0, 0) }, .. rows],
    };

    /// <summary>
    /// The callback gets no value, so the caller flips a state of its own. isOn must match that
    /// state when the row is built, or the two stay opposite.
    /// </summary>
    public static Box SwitchRow(string caption, bool isOn, Action onChange)
    {
        // On is set before the handler is attached, so the starting value cannot call onChange.
        var toggle = new Switch { Name = $"{caption} switch", Anchor = Anchor.Right, Margin = new(0, 0, 6, 0), On = isOn };
        toggle.ChangeEvent += _ => onChange();
        return new Box
        {
            Width = Length.Fill, Height = DebugKey.KeyHeight, Corners = 12, Color = Colors.Paper,
            Children = [new Label { Text = caption, Style = TextStyle.Tiny with { Size = 13 }, Anchor = Anchor.Left, Margin = new(12, 0, 0, 0) }, toggle],
        };
    }
}
