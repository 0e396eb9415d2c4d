namespace Kestrune.Engine;

/// <summary>
/// Something to tap. Without looks of its own: what it shows are its children, which shrink a little under the finger.
/// The game's own buttons derive from it.
/// </summary>
public class Button : Container, IPressable
{
    public const double PressSeconds = 0.08;

    private Label? _label;
    private bool _enabled = true;
    private Tween? _press;

    /// <summary>The words on it, which is also how tests find it. The base button writes them in its middle.</summary>
    public virtual string Text
    {
        get => _label?.Text ?? "";
        set
        {
            if (_label is null)
                Add(_label = new Label { Anchor = Anchor.Center, Style = TextStyle });
            _label.Text = value;
        }
    }

    public TextStyle TextStyle
    {
        get;
        set
        {
            field = value;
            if (_label is not null)
                _label.Style = value;
        }
    } = new();

    /// <summary>Off: it shows that it cannot be tapped, and keeps the tap from what lies under it.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;

            _enabled = value;
            OnEnabledChanged(value);
        }
    }

    public bool Pressed { get; private set; }

    /// <summary>How large it is while pressed, for buttons without a pressed look of their own.</summary>
    public float PressedScale { get; set; } = 0.95f;

    bool IPressable.CanPress => _enabled;

    public event Action? ClickEvent;

    /// <summary>Taps do this and nothing else: all earlier listeners are dropped.</summary>
    public void ReplaceListeners(Action? listener = null) => ClickEvent = listener;

    /// <summary>As if it had been tapped, if it can be.</summary>
    public void Click()
    {
        if (_enabled && Reacts)
            ClickEvent?.Invoke();
    }

    void IPressable.OnPress(Vector2 at)
    {
        Pressed = true;
        OnPressedChanged(true);
    }

    void IPressable.OnRelease(Vector2 at, bool tapped)
    {
        Pressed = false;
        OnPressedChanged(false);
        if (tapped)
            Click();
    }

    protected virtual void OnPressedChanged(bool pressed)
    {
        if (PressedScale == 1)
            return;

        _press?.Stop();
        _press = this.ScaleTo(pressed ? PressedScale : 1, PressSeconds);
    }

    protected virtual void OnEnabledChanged(bool enabled) => Alpha = enabled ? 1 : 0.5f;
}
