/*
 * Arranges a back button, a title and any extra items in one row. The title fills the width left
 * over, which pushes the extras to the right edge.
 */
namespace Kestrune;

/// <summary>A page's top bar: back button, title and optional extra items.</summary>
public sealed class TopBar : Row
{
    private readonly Button _back;
    private readonly Label _title;

    public TopBar()
    {
        Width = Length.Fill;
        Height = Sizes.TopBar;
        Margin = new(0, 8, 0, 0);
        Padding = new(4, 0, Sizes.PageMargin, 0);
        Align = Align.Center;
        Spacing = 4;
        Children =
        [
            _back = new Button { Name = "Back", Width = Sizes.Touch, Height = Sizes.Touch, Children = [new Icon(Icons.Back) { Anchor = Anchor.Center }] },
            _title = new Label { Style = TextStyle.Title, Width = Length.Fill, MaxLines = 1, MinScale = 0.7f },
        ];
    }

    public string Title
    {
        get => _title.Text;
        set => _title.Text = value;
    }

    /// <summary>Extra items such as balances, from left to right.</summary>
    public IReadOnlyList<Node> More
    {
        init
        {
            // Widens the gaps from 4 to 8, including the one between back button and title, even
            // if the list is empty.
            Spacing = 8;
            foreach (var node in value)
                Add(node);
        }
    }

    public event Action? BackEvent
    {
        // Handlers attach directly to the button's click, so this class keeps no delegate of its
        // own.
        add => _back.ClickEvent += value;
        remove => _back.ClickEvent -= value;
    }
}
