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

    /// <summary>A part of the copy that is only seen at the lower edge.</summary>
    public Node? Shadow { get; init; }

    /// <summary>The item to watch, while the list is being filled.</summary>
    public void Init(Node controlItem)
    {
        Reset();
        _controlItem = controlItem;
    }

    /// <summary>Once the list is filled: the copy comes if the item is out of sight from the start.</summary>
    public void InitValue()
    {
        LayoutNow();
        OnScroll();
    }

    /// <summary>Before the list is filled anew.</summary>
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

        // Also while the copy stands: one jump can take the item from one side to the other.
        if (hidden)
        {
            _copy.Anchor = above ? Anchor.Top : Anchor.Bottom;
            Shadow?.Active = below;
        }

        if (hidden == _shown)
            return;

        // The two change places: never both, or one row would stand there twice.
        _copy.TakesTaps = _shown = hidden;
        _controlItem.Alpha = hidden ? 0 : 1;
        _fade?.Stop();
        _fade = _copy.FadeTo(hidden ? 1 : 0, FadeSeconds);
    }
}
