/*
 * Lays out the large photo with its two bubbles, a row that holds either the price button or a
 * hint, and the board below. Taps change little here: they go out as events carrying the photo,
 * and the owner answers by calling SelectImage, SetPrice and the other setters. A tapped thumbnail
 * therefore becomes the selected one only when SelectImage runs. SelectedThumbnail is the shared
 * state that supplies the photo for taps on the large picture and the price button.
 */
namespace Kestrune.Views;

/// <summary>The body of the gift gallery: the selected photo with its caption, the price button and the board.</summary>
public sealed partial class GiftsGalleryView : PhotoPanelView
{
    private readonly RoundButton _messagePhotoButton;
    private readonly BubblePaper _captionBubble;
    private readonly Label _messagePhotoText;
    private readonly VioletButton _unlockImageButton;
    private readonly Label _hintText;
    private readonly Button _infoBubble;
    private readonly Column _totemInfoLines;
    /// <summary>
    /// The gift part of the price, kept apart from the button so that repeated SetPriceEvent calls
    /// rebuild the text and do not append to it.
    /// </summary>
    private string _giftsPrice = "";

    public event Action<GiftsPhoto>? SelectPhotoEvent;

    public event Action<GiftsPhoto>? UnlockImageTapEvent;

    public event Action<GiftsPhoto>? ImageTapEvent;

    public event Action? VipButtonTapEvent;

    /// <summary>Raised only while the info bubble is hidden.</summary>
    public event Action? TotemInfoTapEvent;

    public event Action? DateWaitFinishedEvent;

    public GiftsGalleryView()
    {
        Width = Height = Length.Fill;
        Padding = new(Sizes.PageMargin, 0, Sizes.PageMargin, 14);
        Children =
        [
            new Container
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    LargePhoto,
                    _captionBubble = new BubblePaper
                    {
                        Anchor = Anchor.BottomLeft, Pivot = new(0, 1), Margin = new(62, 10, 10, 10), Active = false,
                        Children = [_messagePhotoText = new Label { Style = TextStyle.Small, Margin = new(14, 9) }],
                    },
                    _messagePhotoButton = new RoundButton(Icons.Chat) { Name = "Caption", IconColor = Colors.Rose, Anchor = Anchor.BottomLeft, Margin = 10, Active = false },
                    _infoBubble = new Button
                    {
                        Name = "Hide totem info", Anchor = Anchor.Bottom, Margin = 10, PressedScale = 1, Active = false,
                        Children =
                        [
                            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Ink, Corners = Sizes.CardCorner, Shadow = Shadows.Floating },
                            _totemInfoLines = new Column { Align = Align.Center, Padding = new(16, 12) },
                        ],
                    },
                ],
            },
            new Row
            {
                Width = Length.Fill, Height = 84, Align = Align.Center, Padding = new(0, 0, 0, 4),
                Children =
                [
                    _unlockImageButton = new VioletButton { Name = "Give", Width = Length.Fill, Active = false },
                    _hintText = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Width = Length.Fill, MaxLines = 2, Active = false },
                ],
            },
            CreateBoard(),
        ];
        LargePhoto.ClickEvent += OnImageTapEvent;
        _unlockImageButton.ClickEvent += OnUnlockImageTapEvent;
        _messagePhotoButton.ClickEvent += ToggleCaption;
        _infoBubble.ClickEvent += TotemInfoHide;
    }

    /// <summary>
    /// Clears the old mark before setting the new one, so selecting the same photo twice leaves it
    /// marked. A photo without a thumbnail still changes the large picture, but SelectedThumbnail
    /// becomes null and taps on the picture or price button then raise nothing.
    /// </summary>
    public void SelectImage(GiftsPhoto photo)
    {
        SelectedThumbnail?.Selected = false;
        SelectedThumbnail = _thumbnailsDictionary.GetValueOrDefault(photo.PhotoId);
        SelectedThumbnail?.Selected = true;
        _messagePhotoButton.Active = photo.IsPurchased;
        // The open caption belongs to the previous photo, so it closes on each selection.
        _captionBubble.Active = false;
        // Only the text is chosen here; SetPrice decides whether the hint is visible.
        _hintText.Text = Localization.Get(photo.IsBlurred ? "loc_gallery_hint_scratch" : "loc_gallery_hint_owned");
        if (photo.IsPurchased)
            LargePhoto.ShowOwned(photo.IsBlurred);
        else
            LargePhoto.ShowLocked();
    }

    /// <param name="shown">The balance, but no more than the price.</param>
    public void SetPrice(bool isPurchased, PhotoGiftsType kind, int price, int shown)
    {
        _unlockImageButton.Active = !isPurchased;
        _hintText.Active = isPurchased;
        // Because shown is capped at the price, it falls below it only when the balance is too
        // small: with price 5, a balance of 8 arrives as 5 and one of 3 stays 3, which mutes the
        // button.
        _unlockImageButton.Muted = shown < price;
        _unlockImageButton.Text = Localization.Get($"loc_gift_gallery_give_{kind}");
        _unlockImageButton.Price = _giftsPrice = PriceText(kind.ToString(), price, shown);
    }

    /// <summary>Adds the price in event points. Call it after <see cref="SetPrice"/>.</summary>
    public void SetPriceEvent(int price, int shown)
    {
        // Keeps the muting from SetPrice, so being short of either currency is enough: gifts 3/3
        // with points 40/50 gives false | true, which is muted.
        _unlockImageButton.Muted |= shown < price;
        _unlockImageButton.Text = Localization.Get("loc_gift_gallery_give");
        _unlockImageButton.Price = $"{_giftsPrice}  {PriceText("eventCurrencyBig", price, shown)}";
        _unlockImageButton.Enabled = true;
    }

    /// <summary>The event is over: nothing can be bought until the next one.</summary>
    public void SetPriceLockEvent()
    {
        _unlockImageButton.Text = Localization.Get("loc_holiday_events_finish_gallery_button");
        _unlockImageButton.Price = "";
        // SetPrice does not touch Enabled, so the button stays off until SetPriceEvent turns it on
        // again.
        _unlockImageButton.Enabled = false;
    }

    public void SetMessageText(string text) => _messagePhotoText.Text = text;

    public void TotemInfoShow(IEnumerable<string> lines)
    {
        // Old lines go first, otherwise every opening would add another set below them.
        _totemInfoLines.Clear();
        foreach (var line in lines)
            _totemInfoLines.Add(new Label { Text = line, Style = TextStyle.Small.In(SKColors.White), TextAlign = TextAlign.Center });
        _infoBubble.Active = true;
        _captionBubble.Active = false;
    }

    public void TotemInfoHide() => _infoBubble.Active = false;

    /// <summary>
    /// For price 5 and shown 3 this gives the sprite, a red 3 and "/5"; with shown 5 the first
    /// number turns green.
    /// </summary>
    private static string PriceText(string picture, int price, int shown) =>
        $"{RichText.Sprite(picture)} <color={(shown < price ? "#C62828" : "#12704D")}>{shown}</color>/{price}";

    /// <summary>
    /// Init and UpdatePhoto also call this to select without a tap, so a listener has to subscribe
    /// before Init or the first selection is lost.
    /// </summary>
    private void OnSelectPhotoEvent(GiftsPhoto photo) => SelectPhotoEvent?.Invoke(photo);

    private void OnUnlockImageTapEvent()
    {
        if (SelectedThumbnail is not null)
            UnlockImageTapEvent?.Invoke(SelectedThumbnail.Photo);
    }

    private void OnImageTapEvent()
    {
        if (SelectedThumbnail is not null)
            ImageTapEvent?.Invoke(SelectedThumbnail.Photo);
    }

    private void ToggleCaption()
    {
        TotemInfoHide();
        _captionBubble.Active = !_captionBubble.Active;
        // Starts small before the tween; left at 1 from the last opening, the bubble would have
        // nothing to grow through.
        _captionBubble.Scale = new(0.2f);
        _captionBubble.ScaleTo(1, Motion.Bubble).Ease(Easing.OutBack);
    }
}
