/*
 * Fills a question dialog with localized texts and turns the clicks on its two answers and its
 * cross into three separate events. It neither closes itself nor quits; that is left to the
 * subscribers.
 */
namespace Kestrune.Views.Popups;

/// <summary>Asks whether to quit the game.</summary>
public sealed class ExitGameViewPopup : QuestionViewPopup
{
    public event Action? CloseButtonTapEvent;

    public event Action? CancelButtonTapEvent;

    public event Action? ConfirmButtonTapEvent;

    public ExitGameViewPopup()
    {
        Paper.Mood = "shy";
        Paper.Title = Localization.Get("loc_exit_window_title");
        Paper.Text = Localization.Get("loc_exit_window_text");
        FirstAnswer.Text = Localization.Get("loc_exit_window_button_stay");
        SecondAnswer.Text = Localization.Get("loc_exit_window_button_leave");

        // The first answer is the one that stays, the second the one that leaves; texts and
        // handlers must keep the same order.
        FirstAnswer.ClickEvent += OnCancelButtonTapEvent;
        SecondAnswer.ClickEvent += OnConfirmButtonTapEvent;
        AddCross().ClickEvent += OnCloseButtonTapEvent;
    }

    private void OnCancelButtonTapEvent() => CancelButtonTapEvent?.Invoke();

    private void OnConfirmButtonTapEvent() => ConfirmButtonTapEvent?.Invoke();

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();
}
