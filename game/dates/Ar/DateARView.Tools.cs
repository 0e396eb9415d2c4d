/*
 * Builds the camera's tool layer over the date and reports what the player does with it. AddTools,
 * run once from the constructor, nests the controls and turns each button's click into an event of
 * the view; nothing here acts on those events. A search is bracketed by StartSearch and
 * StopSearch, which swap the date's texts for the ring and back. SetActiveUIAR shows or hides the
 * search and scale buttons for a mode, while SettingsSwitchButton keeps the flag that lets drags
 * begin.
 */
namespace Kestrune.Views;

/// <summary>The camera's buttons, hints and gestures.</summary>
public sealed partial class DateARView : IDraggable, IPinchable
{
    private const float ToolSpacing = 8;
    private const float ToolMargin = 12;

    private readonly RoundButton _switchARModeButton = new(Icons.Camera) { IconColor = Colors.Rose, Active = false };
    private readonly RoundButton _searchButton = new(Icons.Search) { Name = "Search again", Active = false };
    private readonly Column _scaleGroup = new() { Spacing = ToolSpacing, Active = false };
    private readonly SearchRing _searchRing = new() { Anchor = Anchor.Center };
    private readonly Container _searchIndicator = new() { Width = Length.Fill, Height = Length.Fill, TakesTaps = false, Active = false };
    private readonly LookAroundHint _handMissingPerson = new(Localization.Get("loc_ar_missing_person")) { Anchor = Anchor.Center, Active = false };
    /// <summary>
    /// Written only by SettingsSwitchButton and read by StartDrag, so a change of mode that skips
    /// that method leaves drags as they were.
    /// </summary>
    private bool _isAR;

    public event Action? SearchTapEvent;

    public event Action? ScaleUpTapEvent;

    public event Action? ScaleDownTapEvent;

    public event Action? SwitchModeTapEvent;

    /// <summary>The finger's movement since the previous event, in canvas units. Only in the AR mode.</summary>
    public event Action<Vector2>? DragEvent;

    /// <summary>The change of the distance between two fingers, in canvas units.</summary>
    public event Action<float>? PinchEvent;

    public void StartSearch(double seconds)
    {
        _handMissingPerson.Active = _scaleGroup.Active = false;
        _searchIndicator.Active = true;
        _searchRing.FillUp(seconds);
        // With the texts hidden, OnSkipTapEvent ignores taps too, so the current line waits for
        // StopSearch.
        SetActiveChatView(false);
    }

    /// <param name="isAR">Shows the scale buttons. False leaves them as they are.</param>
    public void StopSearch(bool isAR)
    {
        SetActiveChatView(true);
        _scaleGroup.Active |= isAR;
        _searchIndicator.Active = false;
        _searchRing.Fill = 0;
    }

    /// <summary>
    /// StopSearch can only turn the scale buttons on, so the assignment after it is what hides them
    /// when isAR is false. A running search and the missing-person hint end here whichever mode
    /// comes next.
    /// </summary>
    public void SetActiveUIAR(bool isAR)
    {
        StopSearch(isAR);
        ActiveMissingPerson(false);
        _searchButton.Active = _scaleGroup.Active = isAR;
        // Twice the margin of 12 adds 24 units to the touch size, which keeps the narration out
        // from under the button column on the right.
        KeepNarrationClear(right: isAR ? Sizes.Touch + (2 * ToolMargin) : null);
    }

    public void ActiveMissingPerson(bool active) => _handMissingPerson.Active = active;

    /// <summary>The button shows where it leads: a house in the AR mode, a camera in the 2D mode.</summary>
    public void SettingsSwitchButton(bool isAR)
    {
        _isAR = isAR;
        _switchARModeButton.Icon = isAR ? Icons.Home : Icons.Camera;
        _switchARModeButton.Name = isAR ? "Camera off" : "Camera on";
    }

    public void SetActiveSwitchButton(bool active) => _switchARModeButton.Active = active;

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    // In the 2D mode a tap that slips a little still counts as a tap.
    bool IDraggable.StartDrag(Drag drag) => _isAR;

    void IDraggable.OnDrag(Drag drag) => DragEvent?.Invoke(drag.Delta);

    void IDraggable.OnDragEnd(Drag drag)
    {
    }

    /// <summary>
    /// Unlike a drag, a pinch is reported in both modes, and only its spread is passed on.
    /// </summary>
    void IPinchable.OnPinch(Vector2 center, float spread, Vector2 delta) => PinchEvent?.Invoke(spread);

    void IPinchable.OnPinchEnd()
    {
    }

    private void AddTools()
    {
        var larger = new RoundButton(Icons.Plus) { Name = "Larger" };
        var smaller = new RoundButton(Icons.Minus) { Name = "Smaller" };
        var searching = LookAroundHint.Caption(Localization.Get("loc_ar_searching"));
        (searching.Anchor, searching.Margin) = (Anchor.Top, new(0, Sizes.HeaderTop + 6, 0, 0));
        _scaleGroup.Children = [larger, smaller];
        _searchIndicator.Children =
        [
            searching,
            _searchRing,
            new LookAroundHint(Localization.Get("loc_ar_drag_hint")) { Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 24) },
        ];
        Add(_searchIndicator);
        Add(_handMissingPerson);
        Add(new Column
        {
            Anchor = Anchor.TopRight, Margin = new(0, Sizes.HeaderTop, ToolMargin, 0), Spacing = ToolSpacing,
            Children = [_switchARModeButton, _searchButton, _scaleGroup],
        });
        // Gives the button its first icon and name; it stays hidden until
        // SetActiveSwitchButton(true).
        SettingsSwitchButton(isAR: false);

        _switchARModeButton.ClickEvent += () => SwitchModeTapEvent?.Invoke();
        _searchButton.ClickEvent += () => SearchTapEvent?.Invoke();
        larger.ClickEvent += () => ScaleUpTapEvent?.Invoke();
        smaller.ClickEvent += () => ScaleDownTapEvent?.Invoke();
    }
}
