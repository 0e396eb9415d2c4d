/*
 * Shows a title, text and up to three buttons on a paper panel over a veil. The controller fills
 * it through the setters before showing it and listens to the three tap events. Those events only
 * report: no button closes the view by itself. The back key closes it through the inherited
 * OnEscape without raising any of them.
 */
namespace Kestrune.Views.Popups;

/// <summary>The view of short notices and questions.</summary>
public sealed class InfoMessageViewPopup : AnimatedPopupView
{
    private readonly FacePaper _paper;
    private readonly RoundButton _closeButton;
    private readonly RoseButton _continueButton;
    private readonly WhiteButton _cancellButton;

    public event Action? ButtonTapEvent;

    public event Action? ButtonTapCloseEvent;

    public event Action? ButtonTapCancelEvent;

    public InfoMessageViewPopup()
    {
        // Keep the popup that caused the message open, such as the shop or a gallery.
        hidePreviosWindow = false;
        // Keep the veil first: InitBackImage checks for it at index 0 and then inserts its picture
        // at 1, above the veil.
        Children =
        [
            new PopupVeil(),
            _paper = new FacePaper
            {
                Actions =
                [
                    _continueButton = new RoseButton { Name = "Continue", Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                    _cancellButton = new WhiteButton
                    {
                        Name = "Cancel", Text = Localization.Get("loc_remove_data_confirm"), Width = Length.Fill, Active = false,
                    },
                ],
            },
        ];

        _paper.Add(_closeButton = RoundButton.Cross());

        _continueButton.ClickEvent += OnButtonTapEvent;
        _closeButton.ClickEvent += OnButtonTapCloseEvent;
        _cancellButton.ClickEvent += OnButtonTapCancelEvent;
    }

    public string Mood
    {
        set => _paper.Mood = value;
    }

    public void SetText(string text) => _paper.Text = text;

    public void SetTitle(string text) => _paper.Title = text;

    public void SetButton(string text) => _continueButton.Text = text;

    public void ShowCloseButton(bool state) => _closeButton.Active = state;

    /// <summary>
    /// The button starts hidden and its caption is fixed in the constructor, so a question needs
    /// only this call to offer it.
    /// </summary>
    public void ShowCancelButton(bool state) => _cancellButton.Active = state;

    public void ShowImage() => _paper.Sign = Icons.NoSignal;

    private void OnButtonTapEvent() => ButtonTapEvent?.Invoke();

    private void OnButtonTapCloseEvent() => ButtonTapCloseEvent?.Invoke();

    private void OnButtonTapCancelEvent() => ButtonTapCancelEvent?.Invoke();
}
