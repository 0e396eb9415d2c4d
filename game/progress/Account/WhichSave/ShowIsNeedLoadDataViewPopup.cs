namespace Kestrune.Views.Popups;

/// <summary>
/// Asks which save goes on, the cloud's or this device's. Both answers give one up, so there is no cross to give the wrong one:
/// the back key decides nothing.
/// </summary>
public sealed class ShowIsNeedLoadDataViewPopup : QuestionViewPopup
{
    public event Action? ConfirmTapEvent;

    public event Action? CancelTapEvent;

    public ShowIsNeedLoadDataViewPopup()
    {
        Paper.Mood = "surprised";
        Paper.Sign = Icons.Saved;
        Paper.Title = Localization.Get("loc_which_save_title");
        Paper.Text = Localization.Get("loc_which_save_text");
        FirstAnswer.Text = Localization.Get("loc_which_save_cloud");
        SecondAnswer.Text = Localization.Get("loc_which_save_device");
        AnswerOnlyOnceSeen();

        FirstAnswer.ClickEvent += OnConfirmButtonTapEvent;
        SecondAnswer.ClickEvent += OnCancelButtonTapEvent;
    }

    /// <summary>Under each answer stands what the player goes on with.</summary>
    public void ShowSaves(SaveSummary? inTheCloud, SaveSummary? onTheDevice)
    {
        AddCaption(FirstAnswer, inTheCloud);
        AddCaption(SecondAnswer, onTheDevice);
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
            Text = Localization.Get("loc_which_save_summary", save.Level, save.FinishedChapters, save.Coins, save.Gifts),
        };
        column.Add(caption, at: column.Children.ToList().IndexOf(answer) + 1);
    }
}
