namespace Kestrune.Engine;

/// <summary>A node that can be tapped. If the finger moves and a draggable node takes it over, there is no tap.</summary>
public interface IPressable
{
    /// <summary>When false, the node still blocks taps to the nodes below it.</summary>
    bool CanPress { get; }

    /// <summary>The mouse pointer over the node. With the hand, the node is also highlighted.</summary>
    Cursor Cursor => Cursor.Hand;

    /// <summary>How long it must have been in view before a pointer that was resting there can press it.</summary>
    double ReadingSeconds => Input.GlanceSeconds;

    /// <summary>
    /// For what costs something or can't be taken back: nothing presses it the moment it comes up, nor can a resting pointer with a tap that follows closely
    /// on another.
    /// </summary>
    bool NeedsRest => false;

    void OnPress(Vector2 at);

    /// <summary>Always follows <see cref="OnPress"/>.</summary>
    void OnRelease(Vector2 at, bool tapped);
}

/// <summary>A node that handles drags. All points are in canvas units.</summary>
public interface IDraggable
{
    /// <summary>Called on touch down anywhere in the subtree, for example to stop a running scroll.</summary>
    void OnTouch(Vector2 at);

    /// <summary>Called once the drag threshold is passed. Return false to offer the drag to the ancestors.</summary>
    bool StartDrag(Drag drag);

    void OnDrag(Drag drag);

    void OnDragEnd(Drag drag);
}

/// <summary>A node that handles the mouse wheel.</summary>
public interface IWheelTarget
{
    /// <summary>Return false to pass the event to the ancestors. The distance is in canvas units; down is positive.</summary>
    bool OnWheel(Vector2 at, Vector2 delta);
}

/// <summary>A node that handles pinch zoom. On a desktop the mouse wheel and Ctrl + vertical drag act as a pinch.</summary>
public interface IPinchable
{
    /// <param name="center">The midpoint between the fingers, in canvas units.</param>
    /// <param name="spread">The change in finger distance since the last call.</param>
    /// <param name="delta">The movement of the midpoint since the last call.</param>
    void OnPinch(Vector2 center, float spread, Vector2 delta);

    /// <summary>Called when a finger is lifted, and after each wheel step.</summary>
    void OnPinchEnd();
}

/// <summary>A node that receives keyboard input while it has the focus.</summary>
public interface ITextTarget
{
    /// <summary>Loss of focus is reported before the tap that caused it is handled.</summary>
    void OnFocus(bool focused);

    void OnText(string text);

    void OnKey(Key key, KeyModifiers modifiers);

    /// <summary>The uncommitted text of an input method (IME); empty when composition ends.</summary>
    void OnComposition(string text);
}
