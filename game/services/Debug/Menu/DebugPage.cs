/*
 * Gives a tool a page of its own, with a title bar above a clipped content area. The constructor
 * builds the frame and links the back button to Close, and Show then fills it.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.DebugTools;

/// <summary>A full-screen page with a title and a back button, for one tool.</summary>
internal class DebugPage : AnimatedPopupView
{
    private readonly TopBar _topBar = new();
    private readonly Container _content = new() { Width = Length.Fill, Height = Length.Fill, Mask = Mask.Rect };

    public DebugPage()
    {
        AnimationType = PopupShowAnimation.None;
        hidePreviosWindow = false;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Blush },
            new SafeArea { Children = [new Column { Width = Length.Fill, Height = Length.Fill, Children = [_topBar, _content] }] },
        ];
        _topBar.BackEvent += Close;
    }

    /// <summary>
    /// Meant for one call on each page: content is added without removing what is there, so a
    /// second call would stack both.
    /// </summary>
    public void Show(string title, Node content)
    {
        _topBar.Title = title;
        _content.Add(content);
    }
}
