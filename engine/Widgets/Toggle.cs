namespace Kestrune.Engine;

/// <summary>An on/off control. The change event is raised for taps and for changes from code.</summary>
public class Toggle : Container, IPressable
{
    private bool _on;
    private ToggleGroup? _group;

    public bool On
    {
        get => _on;
        set
        {
            if (_on == value || (_group is not null && !_group.Allows(this, value)))
                return;

            // Turn the others off first, so that listeners never see two toggles on.
            if (value)
                _group?.TurnOffOthers(this);
            Change(value);
        }
    }

    /// <summary>At most one toggle of a group is on.</summary>
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            if (_group == value)
                return;

            _group?.Leave(this);
            _group = value;
            _group?.Join(this);
        }
    }

    bool IPressable.CanPress => true;

    public event Action<bool>? ChangeEvent;

    /// <summary>Sets the state without raising the event.</summary>
    public void SetSilently(bool on)
    {
        if (_on == on)
            return;

        _on = on;
        OnChanged(on, animated: false);
    }

    void IPressable.OnPress(Vector2 at)
    {
    }

    void IPressable.OnRelease(Vector2 at, bool tapped)
    {
        if (tapped)
            OnTap();
    }

    /// <summary>Called when another toggle of the group is turned on.</summary>
    internal void TurnOffForGroup() => Change(false);

    protected virtual void OnTap() => On = !On;

    /// <summary>Override to show the new state.</summary>
    protected virtual void OnChanged(bool on, bool animated)
    {
    }

    protected override void OnDispose()
    {
        Group = null;
        base.OnDispose();
    }

    private void Change(bool on)
    {
        _on = on;
        OnChanged(on, animated: Live);
        ChangeEvent?.Invoke(on);
    }
}
