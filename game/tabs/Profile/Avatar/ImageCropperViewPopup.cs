/*
 * Puts a CropArea between a title and a zoom slider, and hands out the selected square on
 * confirmation. Slider and area inform each other: the slider sets the area's zoom, and a pinch
 * sends its clamped zoom back to the slider. Show has to supply the picture before the player can
 * confirm.
 */
namespace Kestrune.Views.Popups;

/// <summary>Lets the player choose the square of a picture that becomes the avatar.</summary>
public sealed class ImageCropperViewPopup : AnimatedPopupView
{
    private readonly CropArea _area = new();

    /// <summary>Raised with the cropped picture. Not raised if the player cancels.</summary>
    public event Action<SKImage>? CropEvent;

    public ImageCropperViewPopup()
    {
        hidePreviosWindow = false;
        var closeButton = RoundButton.Cross();
        var confirmButton = new RoseButton { Text = Localization.Get("loc_avatar_crop_confirm"), Width = Length.Fill, Margin = new(24, 0) };
        // The range equals the one CropArea clamps to, so no part of the slider is without effect.
        var zoom = new Slider
        {
            Name = "Zoom", Min = 1, Max = CropArea.MaxZoom, Value = 1, Width = Length.Fill, Height = Sizes.Touch, Margin = new(40, 0),
            Style = new() { Track = Colors.InkSoft, Filled = Colors.Rose },
        };
        var title = new Label { Text = Localization.Get("loc_avatar_crop_title"), Style = TextStyle.Head.In(Colors.Paper), Margin = new(0, 22, 0, 10) };
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Night },
            new SafeArea
            {
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(0, 0, 0, 28),
                        Children = [title, _area, zoom, confirmButton],
                    },
                    closeButton,
                ],
            },
        ];

        zoom.ChangeEvent += _area.SetZoom;
        _area.PinchEvent += zoom.SetSilently;
        closeButton.ClickEvent += Close;
        confirmButton.ClickEvent += () =>
        {
            // The crop is made and delivered before the popup closes, so subscribers run while it
            // is still open.
            CropEvent?.Invoke(_area.Crop());
            Close();
        };
    }

    public void Show(SKImage picture) => _area.Show(picture);
}
