namespace Kestrune.Views.Popups;

/// <summary>Asks whether the game shall end.</summary>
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

        FirstAnswer.ClickEvent += () => CancelButtonTapEvent?.Invoke();
        SecondAnswer.ClickEvent += () => ConfirmButtonTapEvent?.Invoke();
        AddCross().ClickEvent += () => CloseButtonTapEvent?.Invoke();
    }
}
