namespace Kestrune.Views;

/// <summary>The selected photo of a gallery, with a lock while it is out of reach and a hand while it waits to be scratched.</summary>
public sealed class LargePhotoView : Button
{
    private static readonly SKColor MarkVeil = Colors.Night.WithAlpha(0x8C);

    private readonly Box _mark;
    private readonly Icon _markIcon;

    public LargePhotoView()
    {
        Name = "Photo";
        Width = Height = Length.Fill;
        PressedScale = 0.99f;
        Enabled = false;
        Children =
        [
            Picture = new PhotoImage(Sizes.CardCorner),
            _mark = new Box
            {
                Width = 72, Height = 72, Corners = Corners.Round, Anchor = Anchor.Center, Active = false,
                Children = [_markIcon = new Icon { Width = 34, Height = 34, Color = SKColors.White, Anchor = Anchor.Center }],
            },
        ];
    }

    public PhotoImage Picture { get; }

    /// <param name="isHot">Evening photos have a violet lock.</param>
    public void ShowLocked(bool isHot = false) => Show(Icons.Lock, isHot ? Colors.Violet.WithAlpha(0xD0) : MarkVeil, canOpen: false);

    public void ShowOffered() => Show("", MarkVeil, canOpen: false);

    public void ShowOwned(bool isBlurred) => Show(isBlurred ? Icons.Tap : "", MarkVeil, canOpen: true);

    // A photo that cannot be tapped is not dimmed.
    protected override void OnEnabledChanged(bool enabled)
    {
    }

    private void Show(string icon, SKColor color, bool canOpen)
    {
        Enabled = canOpen;
        _mark.Active = icon.Length > 0;
        _mark.Color = color;
        _markIcon.Shape = icon;
    }
}
