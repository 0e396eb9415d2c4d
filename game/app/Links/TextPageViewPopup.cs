/*
 * Builds a page from a top bar and a scrolling column, both created in the constructor, so
 * SetTitle and AddSection work as soon as the popup exists. Sections appear in the order of the
 * calls, and the bar's back event closes the popup.
 */
namespace Kestrune.Views.Popups;

/// <summary>A scrolling page of text with a back button.</summary>
public class TextPageViewPopup : AnimatedPopupView
{
    private readonly TopBar _topBar;

    public TextPageViewPopup()
    {
        AnimationType = PopupShowAnimation.Right;
        hidePreviosWindow = false;
        Content = new Column { Width = Length.Fill, Spacing = 4 };
        var scroll = new ScrollView { Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PopupMargin, 0, Sizes.PopupMargin, 32), Children = [Content] };
        Children =
        [
            new PageBackground(),
            new SafeArea { Children = [new Column { Width = Length.Fill, Height = Length.Fill, Children = [_topBar = new TopBar(), scroll] }] },
        ];
        // The bar is created inside the Children initializer above, so this subscription has to
        // come after it.
        _topBar.BackEvent += Close;
    }

    protected Column Content { get; }

    public void SetTitle(string title) => _topBar.Title = title;

    /// <summary>
    /// Only appends: filling the same view twice would show its sections twice.
    /// </summary>
    public void AddSection(string heading, string text)
    {
        Content.Add(new Label { Text = heading, Style = TextStyle.Head, Width = Length.Fill, Margin = new(0, 14, 0, 0) });
        Content.Add(new Label { Text = text, Style = TextStyle.Body.In(Colors.InkSoft), Width = Length.Fill });
    }
}
