namespace Kestrune.Engine;

/// <summary>What a mouse and a keyboard add to touches: hover feedback, the default button, and typing that continues in a field left by mistake.</summary>
public sealed partial class Input
{
    /// <summary>Larger targets, such as a whole screen that continues a story, get the hand but no highlight.</summary>
    private const float LargestHighlightShare = 0.4f;

    private Vector2? _mouse;
    private Node? _highlighted;

    /// <summary>The field that was left by a tap beside it or by Escape. Weak, so that it does not keep a closed screen alive.</summary>
    private WeakReference<ITextTarget>? _leftField;

    /// <summary>The pointer shape for the node under the mouse.</summary>
    public Cursor Cursor { get; private set; }

    internal event Action? CursorChangedEvent;

    /// <summary>The mouse position in canvas units; null when it has left the window.</summary>
    public void FeedHover(Vector2? at) => Enqueue(
        () =>
        {
            _mouse = at;
            if (at is { } place)
                Follow(place);
        },
        isSign: at is not null);

    /// <summary>Enter: taps the default button, if exactly one can be reached and no field has the focus.</summary>
    public void FeedConfirm() => Enqueue(Confirm);

    /// <summary>
    /// A key for this letter was pressed while no field had the focus. It goes into the field that the player has just left, if that can still be
    /// reached. Otherwise Space does the same as Enter.
    /// </summary>
    public void FeedLetter(string letter) => Enqueue(() =>
    {
        if ((_focus ?? FindLeftField()) is { } field)
        {
            Focus = field;
            field.OnText(letter);
        }
        else if (letter == " ")
        {
            Confirm();
        }
    });

    /// <summary>Runs after every layout, because the screen can change under a resting mouse.</summary>
    internal void UpdateHover()
    {
        WatchScreen();
        var hovered = _mouse is { } at && !_locked && TargetAt(at) is { Reacts: true } target ? target.Closest<IPressable>() : null;
        var cursor = hovered is { CanPress: true } ? hovered.Cursor : Cursor.Arrow;
        var highlighted = cursor == Cursor.Hand && hovered is Node node && IsSmall(node) ? node : null;
        if (highlighted != _highlighted)
        {
            _highlighted?.Hovered = false;
            _highlighted = highlighted;
            _highlighted?.Hovered = true;
        }

        if (cursor == Cursor)
            return;

        Cursor = cursor;
        CursorChangedEvent?.Invoke();
    }

    private void Confirm()
    {
        if (_focus is not null || FindDefaultButtons(_stage.Root).ToList() is not [var button] || !StartKey(HeldKey.Confirm, InViewSince(button)))
            return;

        if (!_locked && _fingers.Count == 0)
            button.Click();
    }

    private void LeaveField()
    {
        if (_focus is not { } field)
            return;

        Focus = null;
        _leftField = new(field);
    }

    private ITextTarget? FindLeftField() =>
        !_locked && _leftField is not null && _leftField.TryGetTarget(out var field) && field is Node { Live: true, Reacts: true } node && IsReachable(node) ? field : null;

    private bool IsSmall(Node node) => node.Size.X * node.Size.Y <= _stage.Size.X * _stage.Size.Y * LargestHighlightShare;

    private IEnumerable<Button> FindDefaultButtons(Node node) => node switch
    {
        { Live: false } or { Alpha: 0 } => [],
        Button { IsDefault: true, Enabled: true, Reacts: true } button when IsReachable(button) => [button],
        Container container => container.Children.SelectMany(FindDefaultButtons),
        _ => [],
    };

    private bool IsReachable(Node node) => TargetAt(node.ToCanvas(node.Size / 2))?.Closest<IPressable>() == node;
}
