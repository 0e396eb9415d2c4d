namespace Kestrune.Views;

/// <summary>Fires when it goes down. A click, which waits for the release, would come a tenth of a second after the moment that the player aimed at.</summary>
public sealed class BowButton() : GameButton(ButtonColors.Rose)
{
    public event Action? PressEvent;

    protected override void OnPressedChanged(bool pressed)
    {
        base.OnPressedChanged(pressed);
        if (pressed && Reacts)
            PressEvent?.Invoke();
    }
}
