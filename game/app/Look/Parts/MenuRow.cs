/*
 * Lays out one full-width row whose caption takes the spare width and so pushes value, badge and
 * arrow to the right end. The properties write through to these nodes, and setting a switch turns
 * the arrow off and makes a click toggle the switch. The row paints its own highlight from the
 * pressed and hovered state.
 */
namespace Kestrune;

/// <summary>A menu row: icon, caption, and at the right a value, badge, switch or arrow.</summary>
public sealed class MenuRow : Button
{
    private readonly Label _label;
    private readonly Label _value;
    private readonly CountBadge _badge;
    private readonly Icon _arrow;

    public MenuRow(string icon)
    {
        Width = Length.Fill;
        Height = 52;
        // The row keeps its full size when pressed; the background colour is the feedback instead.
        PressedScale = 1;
        Children =
        [
            new Row
            {
                Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(16, 0, 12, 0),
                Children =
                [
                    new Icon(icon) { Color = Colors.Rose },
                    _label = new Label { Style = TextStyle.Strong, Width = Length.Fill, MaxLines = 1 },
                    _value = new Label { Style = TextStyle.Small.In(Colors.InkSoft), MaxLines = 1, Active = false },
                    _badge = new CountBadge { Ringed = false },
                    _arrow = new Icon(Icons.Forward) { Width = 16, Height = 16, Color = Colors.InkOff, Margin = new(4, 0, 0, 0) },
                ],
            },
        ];
    }

    public override string Text
    {
        get => _label.Text;
        set => _label.Text = value;
    }

    /// <summary>The current value, shown before the arrow.</summary>
    public string Value
    {
        get => _value.Text;
        set
        {
            _value.Text = value;
            // An empty value is deactivated, not just blank.
            _value.Active = value.Length > 0;
        }
    }

    public int Count
    {
        get => _badge.Count;
        set => _badge.Count = value;
    }

    /// <summary>Replaces the arrow. A tap anywhere on the row toggles it.</summary>
    public Switch? Switch
    {
        get;
        // Runs after the constructor, so the arrow and the inner row exist. The cast relies on
        // that row staying the first child.
        init
        {
            field = value;
            if (value is null)
                return;

            _arrow.Active = false;
            value.Margin = new(0, 0, 4, 0);
            ((Row)Children[0]).Add(value);
            // The row's own click does the toggling, so taps on the caption count too.
            ClickEvent += () => value.On = !value.On;
        }
    }

    /// <summary>
    /// Draw reads the pressed state, so a repaint is all that is needed.
    /// </summary>
    protected override void OnPressedChanged(bool pressed) => Redraw();

    protected override void Draw(SKCanvas canvas)
    {
        if (!Pressed && !Hovered)
            return;

        using var paint = new SKPaint { Color = Colors.Cream };
        canvas.DrawRect(0, 0, Size.X, Size.Y, paint);
    }
}
