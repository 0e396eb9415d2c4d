/*
 * Shows an explanation with a single button and lets a caller wait until it has been dismissed.
 * ShowPopup makes the view active and fades it in; a tap runs HidePopup, which fades it out,
 * deactivates it, raises the event and then completes the task behind OnClickAsync. That task
 * completes only once, so an instance serves one showing.
 */
namespace Kestrune.Views.Popups;

/// <summary>The tracking pre-prompt: explains the consent notice that follows.</summary>
public sealed class AttViewPopup : Container
{
    /// <summary>
    /// Seconds the view stays invisible before the fade-in begins.
    /// </summary>
    private const double SecondsToAppear = 0.5;

    private readonly TaskCompletionSource<bool> _popupClosed = new();
    private readonly RoseButton _continueButton;

    public event Action? ContinueButtonTapEvent;

    public AttViewPopup()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        // Stays inactive until ShowPopup is called.
        Active = false;
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center,
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(24, 32, 24, 24),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_tracking_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            new Label { Text = Localization.Get("loc_tracking_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            _continueButton = new RoseButton
                            {
                                Name = "Continue", Text = Localization.Get("loc_tracking_continue"), Width = Length.Fill, Margin = new(0, 12, 0, 0),
                            },
                        ],
                    },
                ],
            },
        ];
        _continueButton.ClickEvent += HidePopup;
    }

    /// <summary>It has been shown in this run.</summary>
    public bool IsShown { get; private set; }

    public void ShowPopup()
    {
        // Set as soon as showing begins and not reset by HidePopup.
        IsShown = true;
        Alpha = 0;
        Active = true;

        // Taps are ignored while the view is still invisible.
        Interactable = false;
        // The steps follow one another: wait half a second, allow taps, then fade in. A tap can
        // therefore already count while the view is still fading in.
        this.Sequence().Wait(SecondsToAppear).Do(() => Interactable = true).Then(this.FadeTo(1, Motion.Popup)).Play();
    }

    public void HidePopup()
    {
        // Done before the fade, so that another tap during it does not start a second one.
        _continueButton.ReplaceListeners();
        this.FadeTo(0, Motion.Popup).Then(() =>
        {
            // Deactivated before the event and the task, so code that reacts to either finds the
            // view already gone.
            Active = false;
            OnContinueButtonTapEvent();
        });
    }

    /// <summary>Completes when the player has tapped the button and the view has faded out.</summary>
    public Task OnClickAsync() => _popupClosed.Task;

    private void OnContinueButtonTapEvent()
    {
        ContinueButtonTapEvent?.Invoke();
        // Event handlers have run by now, so code awaiting the task continues after them.
        // TrySetResult does not throw if the task is already complete.
        _popupClosed.TrySetResult(true);
    }
}
