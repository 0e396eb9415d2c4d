namespace Kestrune.Views.Popups;

/// <summary>Shows the progress of a download.</summary>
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

        // Both buttons of the failure message retry. Without this, only the back key would lead out while the device is offline.
        var closeButton = RoundButton.Cross();
        closeButton.ClickEvent += Close;
        _paper.Add(closeButton);
    }

    /// <param name="progress">Percent.</param>
    public void UpdateProgress(float progress, string progressText)
    {
        _progressText.Text = progressText;
        _progressbar.Value = progress / 100;
    }

    public void SetPopupText(string text) => _paper.Text = text;
}
