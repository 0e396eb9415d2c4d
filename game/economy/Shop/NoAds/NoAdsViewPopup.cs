/*
 * Shows a short message with one OK button and leaves the reaction to its owner:
 * NoAdsPopupController subscribes the popup's own Close to ButtonTapEvent.
 */
namespace Kestrune.Views.Popups;

/// <summary>Explains why there is no other video today.</summary>
public sealed class NoAdsViewPopup : AnimatedPopupView
{
    private readonly RoseButton _closeButton;

    /// <summary>
    /// Without a subscriber a tap on OK does nothing, because the view does not close itself.
    /// </summary>
    public event Action? ButtonTapEvent;

    public NoAdsViewPopup()
    {
        hidePreviosWindow = false;
        EscapeOnBackPressed = true;
        Children =
        [
            new PopupVeil(),
            new FacePaper
            {
                Title = Localization.Get("loc_no_ads_title"), Text = Localization.Get("loc_no_ads_text"), Mood = "shy",
                Actions = [_closeButton = new RoseButton { Text = Localization.Get("loc_button_ok"), Width = Length.Fill, Margin = new(0, 12, 0, 0) }],
            },
        ];
        _closeButton.ClickEvent += OnButtonTapEvent;
    }

    private void OnButtonTapEvent() => ButtonTapEvent?.Invoke();
}
