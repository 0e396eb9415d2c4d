namespace Kestrune.Views.Popups;

/// <summary>Shows how far a download is that the game cannot go on without.</summary>
public sealed class AssetsDownloadViewPopup : AnimatedPopupView
{
    private const float FaceSize = 112;

    private readonly ProgressBar _progressbar;
    private readonly Label _progressText;
    private readonly Label _popupText;

    public AssetsDownloadViewPopup()
    {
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
                        Width = Length.Fill, Align = Align.Center, Spacing = 12,
                        Padding = new(Sizes.PopupMargin, FaceSize / 2 + 16, Sizes.PopupMargin, 32),
                        Children =
                        [
                            _popupText = new Label { Style = TextStyle.Head, TextAlign = TextAlign.Center },
                            _progressbar = new ProgressBar
                            {
                                Width = Length.Fill, Height = 14, Track = Colors.Track, Gradient = Gradients.Progress, Margin = new(0, 8, 0, 0),
                            },
                            _progressText = new Label { Style = TextStyle.Number.In(Colors.InkSoft) },
                        ],
                    },
                    new Box
                    {
                        Width = FaceSize, Height = FaceSize, Anchor = Anchor.Top, Margin = new(0, -FaceSize / 2, 0, 0),
                        Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating,
                        Children =
                        [
                            new Box
                            {
                                Width = FaceSize - 10, Height = FaceSize - 10, Anchor = Anchor.Center, Color = Colors.RoseTint,
                                Corners = Corners.Round, Mask = Mask.Circle,
                                Children = [new Picture { SpriteId = "news_joy", Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover }],
                            },
                        ],
                    },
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

    public void SetPopupText(string text) => _popupText.Text = text;
}
