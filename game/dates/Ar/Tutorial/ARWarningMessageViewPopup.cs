/*
 * Shows the tutorial's warning with one button, whose tap goes out as OkButtonTapEvent; closing is
 * left to the controller that subscribes.
 */
namespace Kestrune.Views.Popups;

public sealed class ARWarningMessageViewPopup : ARTutorialViewPopup
{
    public event Action? OkButtonTapEvent;

    public ARWarningMessageViewPopup()
        : base(Disc(Icons.Warning, Colors.Rose), "loc_ar_warning_title", "loc_ar_be_aware")
    {
        Paper.AddButton(new RoseButton { Text = Localization.Get("loc_ar_got_it") }).ClickEvent += OnSettingsButtonTapEvent;
    }

    private void OnSettingsButtonTapEvent() => OkButtonTapEvent?.Invoke();
}
