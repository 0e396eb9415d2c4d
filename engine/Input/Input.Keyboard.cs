namespace Kestrune.Engine;

/// <summary>Playing without a mouse: Tab selects what can be tapped, Enter or Space taps it, and the arrow and page keys scroll.</summary>
public sealed partial class Input
{
    private const float ScrollStep = 120;

    /// <summary>Nodes whose centres differ less in height are in one row.</summary>
    private const float RowHeight = 20;

    private WeakReference<Node>? _selected;

    /// <summary>From here the next Tab goes on when the selected node is gone.</summary>
    private Vector2 _selectedAt;

    /// <summary>Null when the node that was selected cannot be tapped any more.</summary>
    private Node? Selected =>
        _selected is not null && _selected.TryGetTarget(out var node) && node is { Live: true, Reacts: true } and IPressable { CanPress: true } && IsReachable(node) ? node : null;

    private void Navigate(Key key, KeyModifiers modifiers)
    {
        if (_locked)
            return;

        switch (key)
        {
            case Key.Tab:
                SelectNext(isBackwards: modifiers.HasFlag(KeyModifiers.Shift));
                break;
            case Key.Left or Key.Right when Selected is not null:
                SelectNext(isBackwards: key == Key.Left);
                break;
            case Key.Up or Key.Down:
                Scroll(key == Key.Up ? -ScrollStep : ScrollStep);
                break;
            case Key.PageUp or Key.PageDown:
                Scroll(key == Key.PageUp ? -_stage.Size.Y / 2 : _stage.Size.Y / 2);
                break;
        }
    }

    /// <summary>In reading order, and round from the last one to the first.</summary>
    private void SelectNext(bool isBackwards)
    {
        var nodes = FindPressables(_stage.Root).Where(IsReachable).OrderBy(node => PlaceOf(CenterOf(node))).ToList();
        if (isBackwards)
            nodes.Reverse();
        if (nodes.Count == 0)
            return;

        var (current, start) = (Selected, PlaceOf(_selectedAt));
        var next = current is not null
            ? nodes[(nodes.IndexOf(current) + 1) % nodes.Count]
            : nodes.Find(node => PlaceOf(CenterOf(node)).CompareTo(start) is var order && (isBackwards ? order <= 0 : order >= 0)) ?? nodes[0];
        (_selected, _selectedAt) = (new(next), CenterOf(next));
        if (next is ITextTarget field)
            Focus = field;
    }

    private void Tap(Node node)
    {
        // A toggle can be tapped again. A button may show something else by then, such as the next answer, which may cost something.
        if (node is not Toggle)
            _selected = null;

        var pressable = (IPressable)node;
        pressable.OnPress(CenterOf(node));
        pressable.OnRelease(CenterOf(node), tapped: true);
    }

    private void Scroll(float distance)
    {
        var at = _stage.Size / 2;
        for (var node = TargetAt(at); node is { Interactable: true }; node = node.Parent)
        {
            if (node is IWheelTarget target && target.OnWheel(at, new(0, distance)))
                return;
        }
    }

    /// <summary>Without those that fill the screen: they only go on, which the default button does too.</summary>
    private IEnumerable<Node> FindPressables(Node node)
    {
        if (node is { Live: false } or { Alpha: 0 })
            return [];

        var inner = node is Container container ? container.Children.SelectMany(FindPressables) : [];
        return node is IPressable { CanPress: true } && node.Reacts && IsSmall(node) ? inner.Prepend(node) : inner;
    }

    private static (float Row, float X) PlaceOf(Vector2 center) => (MathF.Round(center.Y / RowHeight), center.X);
}
