namespace Kestrune.Views;

/// <summary>Tells the state of a toggle the other way round: for what is there while it is off.</summary>
public sealed class InvertedToggleEvent
{
    public event Action<bool>? onValueChangedInverse;

    public InvertedToggleEvent(Toggle toggle)
    {
        toggle.ChangeEvent += on => onValueChangedInverse?.Invoke(!on);
    }
}
