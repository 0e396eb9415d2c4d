namespace Kestrune.Engine;

/// <summary>What a mouse and a keyboard add to touches: hover feedback and the default button.</summary>
public sealed partial class Input
{
    /// <summary>Larger targets, such as a whole screen that continues a story, get the hand but no highlight.</summary>
    private const float LargestHighlightShare = 0.4f;

    private Vector2? _mouse;
    private Node? _highlighted;

    /// <summary>The pointer shape for the node under the mouse.</summary>
    public Cursor Cursor { get; private set; }

    internal event Action? CursorChangedEvent;

    /// <summary>The mouse position in canvas units; null when it has left the window.</summary>
    public void FeedHover(Vector2? at) => Enqueue(() => _mouse = at);

    /// <summary>Enter or Space: taps the default button, if exactly one can be reached and no field has the focus.</summary>
    public void FeedConfirm() => Enqueue(() =>
    {
        if (_focus is null && !_locked && _fingers.Count == 0 && FindDefaultButtons(_stage.Root).ToList() is [var button])
            button.Click();
    });

    /// <summary>Runs after every layout, because the screen can change under a resting mouse.</summary>
    internal void UpdateHover()
    {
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

    private bool IsSmall(Node node) => node.Size.X * node.Size.Y <= _stage.Size.X * _stage.Size.Y * LargestHighlightShare;

    private IEnumerable<Button> FindDefaultButtons(Node node) => node switch
    {
        { Live: false } or { Alpha: 0 } => [],
        Button { IsDefault: true, Enabled: true, Reacts: true } button when IsReachable(button) => [button],
        Container container => container.Children.SelectMany(FindDefaultButtons),
        _ => [],
    };

    private bool IsReachable(Button button) => TargetAt(button.ToCanvas(button.Size / 2))?.Closest<IPressable>() == button;
}
