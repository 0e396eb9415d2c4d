namespace Kestrune.Engine;

/// <summary>An unstyled button. It shows its children and shrinks slightly while pressed. The game's buttons derive from it.</summary>
public class Button : Container, IPressable
{
    public const double PressSeconds = 0.08;

    private Label? _label;
    private bool _enabled = true;
    private Tween? _press;

    /// <summary>The caption, by which tests also find the button. The base class centres it.</summary>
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

    /// <summary>A disabled button is dimmed and still blocks taps.</summary>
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

    /// <summary>Enter and Space tap it. Never for a button that costs something.</summary>
    public virtual bool IsDefault { get; set; }

    public double ReadingSeconds { get; set; } = Input.GlanceSeconds;

    public bool NeedsRest { get; set; }

    public bool Pressed { get; private set; }

    /// <summary>The scale while pressed. Set it to 1 in buttons that draw their own pressed state.</summary>
    public float PressedScale { get; set; } = 0.95f;

    bool IPressable.CanPress => _enabled;

    public event Action? ClickEvent;

    /// <summary>Replaces all click handlers with this one.</summary>
    public void ReplaceListeners(Action? listener = null) => ClickEvent = listener;

    /// <summary>Simulates a tap, unless the button is disabled.</summary>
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
