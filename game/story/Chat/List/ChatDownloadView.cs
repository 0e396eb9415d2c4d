namespace Kestrune.Views;

/// <summary>Offers to download what comes next, and shows how far it is.</summary>
public sealed class ChatDownloadView : Card
{
    private readonly Label _downloadContentText;
    private readonly WhiteButton _downloadButton;
    private readonly Container _downloadProgress;
    private readonly Box _fill;

    public ChatDownloadView()
    {
        Width = 300;
        Anchor = Anchor.Top;
        Children =
        [
            new Column
            {
                Width = Length.Fill, Padding = new(16, 14), Spacing = 12, Align = Align.Center,
                Children =
                [
                    _downloadContentText = new Label { Style = TextStyle.Small, TextAlign = TextAlign.Center },
                    _downloadButton = new WhiteButton { ButtonSize = ButtonSize.Small, Icon = Icons.Download },
                    _downloadProgress = new Container
                    {
                        Width = Length.Fill, Height = 10,
                        Children =
                        [
                            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Track, Corners = Corners.Round },
                            _fill = new Box { Height = Length.Fill, Gradient = Gradients.Progress, Corners = Corners.Round },
                        ],
                    },
                ],
            },
        ];
    }

    /// <param name="size">In whole megabytes.</param>
    /// <param name="percent">None while nothing is being downloaded.</param>
    /// <param name="download">What a tap does.</param>
    public void Show(string size, float? percent, Action download)
    {
        _downloadContentText.Text = Localization.Get(percent is null ? "loc_download_assets_info" : "loc_download_assets_downloading");
        _downloadButton.Text = Localization.Get("loc_download_assets_size", size);
        _downloadButton.ReplaceListeners(download);
        _downloadButton.Active = percent is null;
        _downloadProgress.Active = percent is not null;
        if (percent is > 0)
            _fill.Width = Length.Share(Math.Min(1, percent.Value / 100));
        else
            _fill.Width = 0;
    }
}
