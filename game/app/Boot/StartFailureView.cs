namespace Kestrune.Views;

/// <summary>Shows why the game could not start, over the boot picture. It must work without any of the game's services.</summary>
public sealed class StartFailureView : Container
{
    public event Action? LeaveButtonTapEvent;

    /// <param name="texts">In the stored language, or else the device's.</param>
    /// <param name="reason">The system's error message, which names the file.</param>
    /// <param name="isRetried">The save is only temporarily unreadable, and the game keeps retrying.</param>
    public StartFailureView(Translations texts, string reason, bool isRetried)
    {
        Reason = reason;
        Width = Length.Fill;
        Height = Length.Fill;
        var leaveButton = new WhiteButton { Text = texts.Get("loc_exit_window_button_leave"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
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
                        Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(Sizes.PopupMargin, Sizes.PopupMargin),
                        Children =
                        [
                            Paragraph(texts.Get(isRetried ? "loc_save_unreadable_title" : "loc_start_failed_title"), TextStyle.Title),
                            Paragraph(texts.Get(isRetried ? "loc_save_unreadable_text" : "loc_start_failed_text"), TextStyle.Body.In(Colors.InkSoft)),
                            Paragraph(reason, TextStyle.Tiny.In(Colors.InkSoft)),
                            leaveButton,
                        ],
                    },
                ],
            },
        ];

        leaveButton.ClickEvent += () => LeaveButtonTapEvent?.Invoke();
    }

    public string Reason { get; }

    private static Label Paragraph(string text, TextStyle style) => new() { Text = text, Style = style, TextAlign = TextAlign.Center };
}
