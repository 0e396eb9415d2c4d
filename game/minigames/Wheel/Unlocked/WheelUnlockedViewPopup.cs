/*
 * Shows the announcement with a continue and a cancel button. Cancel and the paper's close button
 * close the popup here, while continue only raises ContinueTapEvent and leaves the closing to the
 * subscriber.
 */
namespace Kestrune.Views.Popups;

/// <summary>Announces the wheel and offers to open it.</summary>
public sealed class WheelUnlockedViewPopup : AnimatedPopupView
{
    public event Action? ContinueTapEvent;

    public WheelUnlockedViewPopup()
    {
        var continueButton = new RoseButton { Width = Length.Fill, Text = Localization.Get("loc_wheel_unlocked_continue"), Margin = new(0, 12, 0, 4) };
        var cancelButton = new WhiteButton { Width = Length.Fill, Text = Localization.Get("loc_wheel_unlocked_cancel") };
        var paper = new HeroPaper("ferris_wheel", HeroPaper.VioletDisc) { Actions = [continueButton, cancelButton] };
        paper.Title.Text = Localization.Get("loc_wheel_unlocked_title");
        paper.Text.Text = Localization.Get("loc_wheel_unlocked_text");
        Children = [new PopupVeil(), paper];

        continueButton.ClickEvent += OnContinueTapEvent;
        cancelButton.ClickEvent += Close;
        paper.CloseButton.ClickEvent += Close;
    }

    /// <summary>
    /// Without a subscriber a tap has no effect and the popup stays open.
    /// </summary>
    private void OnContinueTapEvent() => ContinueTapEvent?.Invoke();
}
