namespace Kestrune.Engine;

/// <summary>A node that can be tapped. A finger that moves may be taken over by something that can be dragged: then there is no tap.</summary>
public interface IPressable
{
    /// <summary>No: it still keeps the tap from what lies under it.</summary>
    bool CanPress { get; }

    void OnPress(Vector2 at);

    /// <summary>Always follows a press. Tapped: the finger was lifted on it.</summary>
    void OnRelease(Vector2 at, bool tapped);
}

/// <summary>A node that a finger can move, or the content of one. All points are on the canvas.</summary>
public interface IDraggable
{
    /// <summary>A finger has come down on the branch: the moment to stop a scroll that still runs.</summary>
    void OnTouch(Vector2 at);

    /// <summary>The finger has left its place. False leaves the drag to what lies above it in the tree.</summary>
    bool StartDrag(Drag drag);

    void OnDrag(Drag drag);

    void OnDragEnd(Drag drag);
}

/// <summary>A node that the mouse wheel moves.</summary>
public interface IWheelTarget
{
    /// <summary>False leaves it to what lies above in the tree. Units of the canvas; down is positive.</summary>
    bool OnWheel(Vector2 at, Vector2 way);
}

/// <summary>A node that two fingers can enlarge; on a desktop the wheel, or dragging up and down with Ctrl.</summary>
public interface IPinchable
{
    /// <param name="center">Between the fingers, on the canvas.</param>
    /// <param name="spread">How many units further apart they are than at the last call.</param>
    /// <param name="way">How far the centre has moved since.</param>
    void OnPinch(Vector2 center, float spread, Vector2 way);

    /// <summary>A finger has left it, or the wheel has made its step.</summary>
    void OnPinchEnd();
}

/// <summary>A field that is written into while it has the focus.</summary>
public interface ITextTarget
{
    /// <summary>On false, the tap that took the focus has not been handled yet.</summary>
    void OnFocus(bool focused);

    void OnText(string text);

    void OnKey(Key key, KeyModifiers modifiers);

    /// <summary>What an input method has not settled yet; empty when it has.</summary>
    void OnComposition(string text);
}
