namespace Kestrune.Views;

/// <summary>
/// Pins a list item: while it is scrolled out of view, a copy is shown at the top or bottom edge. Place it over the list, at the same size.
/// </summary>
public sealed class ScrollShowHideItem : Container
{
    private const double FadeSeconds = 0.5;

    private readonly ScrollView _scroll;
    private readonly Node _copy;
    private Node? _controlItem;
    private Tween? _fade;
    private bool _shown;

    /// <param name="copy">A copy of the item. It must be opaque, because other rows scroll under it.</param>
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

    /// <summary>A part of the copy that is only shown at the bottom edge.</summary>
    public Node? Shadow { get; init; }

    /// <summary>Sets the item to track. Call while filling the list.</summary>
    public void Init(Node controlItem)
    {
        Reset();
        _controlItem = controlItem;
    }

    /// <summary>Call after filling the list. Shows the copy if the item starts out of view.</summary>
    public void InitValue()
    {
        LayoutNow();
        OnScroll();
    }

    /// <summary>Call before refilling the list.</summary>
    public void Reset()
    {
        _fade?.Stop();
        _controlItem?.Alpha = 1;
        _controlItem = null;
        _copy.Alpha = 0;
        _copy.TakesTaps = _shown = false;
    }

    private void OnScroll()
    {
        if (_controlItem is null)
            return;

        var middle = _controlItem.TransformBoundsTo(_scroll).MidY;
        var (above, below) = (middle < 0, middle > _scroll.Size.Y);
        var hidden = above || below;

        // Update on every scroll: one jump can move the item from above the view to below it.
        if (hidden)
            SetParent(atBottom: below);

        if (hidden == _shown)
            return;

        // Show either the item or its copy, never both.
        _copy.TakesTaps = _shown = hidden;
        _controlItem.Alpha = hidden ? 0 : 1;
        _fade?.Stop();
        _fade = _copy.FadeTo(hidden ? 1 : 0, FadeSeconds);
    }

    /// <summary>Moves the copy to the edge by which the item left the view.</summary>
    private void SetParent(bool atBottom)
    {
        _copy.Anchor = atBottom ? Anchor.Bottom : Anchor.Top;
        Shadow?.Active = atBottom;
    }
}
