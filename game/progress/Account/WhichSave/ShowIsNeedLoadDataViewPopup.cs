namespace Kestrune.Views.Popups;

/// <summary>
/// Asks whether to keep the cloud save or the local one. Either answer discards a save, so there is no close button, and the back key chooses
/// neither. It comes unasked, so that key is not heard before the question is fully shown either.
/// </summary>
public sealed class ShowIsNeedLoadDataViewPopup : QuestionViewPopup
{
    public event Action? ConfirmTapEvent;

    public event Action? CancelTapEvent;

    public event Action? EscapeEvent;

    public ShowIsNeedLoadDataViewPopup()
    {
        // It comes wherever the player is. With the save on this device, that goes on.
        hidePreviosWindow = false;
        DefaultEscape = false;
        PopupShowAnimationFinished += () => OnEscape += ChooseNeither;
        Paper.Mood = "surprised";
        Paper.Sign = Icons.Saved;
        Paper.Title = Localization.Get("loc_which_save_title");
        Paper.Text = Localization.Get("loc_which_save_text");
        FirstAnswer.Text = Localization.Get("loc_which_save_cloud");
        SecondAnswer.Text = Localization.Get("loc_which_save_device");
        AnswerOnlyOnceSeen();
        FirstAnswer.MakeFinal();
        SecondAnswer.MakeFinal();

        FirstAnswer.ClickEvent += OnConfirmButtonTapEvent;
        SecondAnswer.ClickEvent += OnCancelButtonTapEvent;
    }

    /// <summary>Shows each save's summary under its button.</summary>
    public void ShowSaves(SaveSummary? inTheCloud, SaveSummary? onTheDevice)
    {
        AddCaption(FirstAnswer, inTheCloud);
        AddCaption(SecondAnswer, onTheDevice);
    }

    private void ChooseNeither()
    {
        EscapeEvent?.Invoke();
        Close();
    }

    private void OnConfirmButtonTapEvent() => ConfirmTapEvent?.Invoke();

    private void OnCancelButtonTapEvent() => CancelTapEvent?.Invoke();

    private static void AddCaption(Node answer, SaveSummary? save)
    {
        if (save is null)
            return;

        var column = answer.Parent!;
        var caption = new Label
        {
            Style = TextStyle.Small.In(Colors.InkSoft), TextAlign = TextAlign.Center, Margin = new(0, -4, 0, answer == column.Children[^1] ? 0 : 8),
            Text = Localization.Get("loc_which_save_summary", save.Level, save.Coins, save.Gifts, save.Matches, save.Answers),
        };
        column.Add(caption, at: column.Children.ToList().IndexOf(answer) + 1);
    }
}
