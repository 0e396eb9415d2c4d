/*
 * Switches a card between two looks: an offer with a button and the download size, or a running
 * download with a bar and a percentage. Show sets everything at once, and its percent alone
 * decides which look applies. The card does not follow the download itself, so each step of
 * progress needs another call to Show.
 */
namespace Kestrune.Views;

/// <summary>Offers to download the next chapter's pictures, and shows the progress.</summary>
public sealed class ChatDownloadView : Card
{
    private readonly Label _downloadContentText;
    private readonly WhiteButton _downloadButton;
    private readonly Label _downloadSizeText;
    private readonly Row _downloadState;
    private readonly RoseProgress _downloadProgress;
    private readonly Label _downloadProgressText;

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
                    _downloadSizeText = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft), Margin = new(0, -4, 0, 0), MaxLines = 1 },
                    _downloadState = new Row
                    {
                        Width = Length.Fill, Spacing = 10, Align = Align.Center,
                        Children =
                        [
                            _downloadProgress = new RoseProgress(),
                            _downloadProgressText = new Label { Style = TextStyle.Tiny, Width = 36, TextAlign = TextAlign.Right },
                        ],
                    },
                ],
            },
        ];
    }

    /// <param name="size">In whole megabytes.</param>
    /// <param name="percent">Null while no download runs.</param>
    /// <param name="download">The button's action.</param>
    public void Show(string size, float? percent, Action download)
    {
        // Only null means that nothing runs; a download at 0 percent already counts as running and
        // gets the progress look.
        _downloadContentText.Text = Localization.Get(percent is null ? "loc_download_assets_info" : "loc_download_assets_downloading");
        _downloadSizeText.Text = Localization.Get("loc_download_assets_size", size);
        _downloadButton.Text = Localization.Get("loc_download_assets_get");
        // Show runs again and again on the same card, so the action replaces the previous one;
        // adding it each time would run several actions on one tap.
        _downloadButton.ReplaceListeners(download);
        _downloadButton.Active = _downloadSizeText.Active = percent is null;
        _downloadState.Active = percent is not null;
        // The percent counts to 100 but the bar takes a fraction: 42.7 sets the bar to 0.427. The
        // cast in the text below cuts off the decimals, giving 42%, so 99.9 still reads 99% and
        // not 100%.
        _downloadProgress.Value = (percent ?? 0) / 100;
        _downloadProgressText.Text = $"{(int)(percent ?? 0)}%";
    }
}
