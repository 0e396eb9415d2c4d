namespace Kestrune.Views;

/// <summary>
/// Keeps one item of a list in view: while it is scrolled away, a copy of it stands at the edge that it left by.
/// Lies over the list, as large as it.
/// </summary>
public sealed class ScrollShowHideItem : Container
{
    private const double FadeSeconds = 0.5;

    private readonly ScrollView _scroll;
    private readonly Node _copy;
    private Node? _controlItem;
    private Tween? _fade;
    private bool _shown;

    /// <param name="copy">Looks like the item; opaque, since other rows pass below it.</param>
    public ScrollShowHideItem(ScrollView scroll, Node copy)
    {
        _scroll = scroll;
        _copy = copy;
        _copy.Alpha = 0;
        _copy.TakesTaps = false;
        Width = Length.Fill;
        Height = Length.Fill;
        Children = [copy];
        scroll.ScrollEvent += OnScroll;
        Lifetime.OnEnd(() => scroll.ScrollEvent -= OnScroll);
    }

    /// <summary>Once the list is filled and laid out.</summary>
    public void Init(Node controlItem)
    {
        Reset();
        _controlItem = controlItem;
        OnScroll();
    }

    /// <summary>Before the list is filled anew.</summary>
    public void Reset()
    {
        _fade?.Stop();
        _controlItem?.Alpha = 1;
        _controlItem = null;
        _copy.Alpha = 0;
        _shown = false;
    }

    private void OnScroll()
    {
        if (_controlItem is null)
            return;

        var (list, item) = (_scroll.CanvasRect, _controlItem.CanvasRect);
        var above = item.MidY < list.Top;
        var hidden = above || item.MidY > list.Bottom;
        if (hidden == _shown)
            return;

        _shown = hidden;
        if (hidden)
            _copy.Anchor = above ? Anchor.Top : Anchor.Bottom;

        // The two change places: never both, or one row would stand there twice.
        _controlItem.Alpha = hidden ? 0 : 1;
        _fade?.Stop();
        _fade = _copy.FadeTo(hidden ? 1 : 0, FadeSeconds);
    }
}
