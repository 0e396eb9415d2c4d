namespace Kestrune.Views;

/// <summary>Shows why the game could not start, over the boot picture. It must work without any of the game's services.</summary>
public sealed class StartFailureView : Container
{
    public event Action? LeaveButtonTapEvent;

    /// <param name="texts">In the stored language, or else the device's.</param>
    /// <param name="error">Decides what the player is advised to do.</param>
    /// <param name="reason">The system's error message, which names the file.</param>
    public StartFailureView(Translations texts, Exception error, string reason)
    {
        var (title, text) = error switch
        {
            SaveUnreadableException when BusyFile.IsForbidden(error) => ("loc_save_forbidden_title", "loc_save_forbidden_text"),
            SaveUnreadableException => ("loc_save_unreadable_title", "loc_save_unreadable_text"),
            _ => ("loc_start_failed_title", "loc_start_failed_text"),
        };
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
                            Paragraph(texts.Get(title), TextStyle.Title),
                            Paragraph(texts.Get(text), TextStyle.Body.In(Colors.InkSoft)),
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
