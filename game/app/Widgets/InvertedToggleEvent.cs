namespace Kestrune.Views;

/// <summary>Raises a toggle's change event with the inverted value.</summary>
public sealed class InvertedToggleEvent
{
    public event Action<bool>? onValueChangedInverse;

    public InvertedToggleEvent(Toggle toggle)
    {
        toggle.ChangeEvent += on => onValueChangedInverse?.Invoke(!on);
    }
}
