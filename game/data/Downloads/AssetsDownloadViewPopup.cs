namespace Kestrune.Views.Popups;

/// <summary>Shows how far a download is that the game cannot go on without.</summary>
public sealed class AssetsDownloadViewPopup : AnimatedPopupView
{
    private readonly FacePaper _paper;
    private readonly RoseProgress _progressbar;
    private readonly Label _progressText;

    public AssetsDownloadViewPopup()
    {
        // The message about a failed download takes its place.
        hideOnNewPopupOpen = true;
        Children =
        [
            new PopupVeil(),
            _paper = new FacePaper
            {
                Mood = "joy",
                Actions =
                [
                    _progressbar = new RoseProgress { Height = 14, Margin = new(0, 12, 0, 0) },
                    _progressText = new Label { Style = TextStyle.Number },
                ],
            },
        ];
    }

    /// <param name="progress">Percent.</param>
    public void UpdateProgress(float progress, string progressText)
    {
        _progressText.Text = progressText;
        _progressbar.Value = progress / 100;
    }

    public void SetPopupText(string text) => _paper.Text = text;
}
