/*
 * Stacks a pill, icon, label, count badge and dot in one tab button, and reports taps with the
 * button itself as the argument. A tap doesn't change the selection here: whoever handles
 * SelectButtonEvent sets Open, which recolours the icon and label and shows or hides the pill.
 */
namespace Kestrune;

/// <summary>A tab bar button. The selected one has a tinted pill behind its icon.</summary>
public sealed class TabButton : Button
{
    private readonly Box _pill;
    private readonly Icon _icon;
    private readonly Label _label;
    private readonly CountBadge _badge;
    private readonly Box _dot;
    private bool _open;

    /// <summary>Raised with this button when it is tapped.</summary>
    public event Action<TabButton>? SelectButtonEvent;

    public TabButton(string icon)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        // The pill comes first so that it lies behind the icon. They share a centre line, 10 + 32
        // / 2 = 26 and 13 + 26 / 2 = 26, so change their heights and top margins together.
        Children =
        [
            _pill = new Box { Width = 56, Height = 32, Anchor = Anchor.Top, Margin = new(0, 10, 0, 0), Corners = Corners.Round, Color = Colors.RoseTint, Alpha = 0 },
            _icon = new Icon(icon) { Width = 26, Height = 26, Anchor = Anchor.Top, Margin = new(0, 13, 0, 0), Color = Colors.TabIcon },
            _label = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft), Anchor = Anchor.Top, Margin = new(0, 43, 0, 0), MaxLines = 1 },
            _badge = new CountBadge { Anchor = new(new Vector2(0.5f, 0), new Vector2(0, 0)), Margin = new(4, 8, 0, 0) },
            _dot = new Box
            {
                Width = 12, Height = 12, Corners = Corners.Round, Color = Colors.Rose, Border = new(Colors.Paper, 2), Active = false,
                Anchor = new(new Vector2(0.5f, 0), new Vector2(0, 0)), Margin = new(6, 13, 0, 0),
            },
        ];
        ClickEvent += () => OnSelectButtonEvent(this);
    }

    public override string Text
    {
        get => _label.Text;
        set => _label.Text = value;
    }

    public bool Open
    {
        get => _open;
        set
        {
            // Setting the same value again must not restart the fade. The constructor's colours
            // and transparent pill already match the initial false.
            if (_open == value)
                return;

            _open = value;
            _icon.Color = value ? Colors.Rose : Colors.TabIcon;
            _label.Color = value ? Colors.Rose : Colors.InkSoft;
            // Only a live button fades its pill; otherwise the pill takes its final alpha at once.
            if (Live)
                _pill.FadeTo(value ? 1 : 0, Motion.Tab);
            else
                _pill.Alpha = value ? 1 : 0;
        }
    }

    /// <summary>The badge count.</summary>
    public int Count
    {
        get => _badge.Count;
        set => _badge.Count = value;
    }

    /// <summary>Shows a notification dot.</summary>
    public bool Marked
    {
        get => _dot.Active;
        set => _dot.Active = value;
    }

    private void OnSelectButtonEvent(TabButton button) => SelectButtonEvent?.Invoke(button);
}
