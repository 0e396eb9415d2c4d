namespace Kestrune.Views.Popups;

/// <summary>What a box can hold: a row for each kind of gift, with the amounts there are.</summary>
public sealed class PhotoGiftsBoxInfoViewPopup : AnimatedPopupView
{
    private const float BoxSize = 124;
    private const float HeaderHeight = 112;
    private const int RoomyRows = 3;

    private readonly Box _header;
    private readonly Picture _box;
    private readonly Label _nameBoxText;
    private readonly Column _content;
    private readonly RoundButton _closeButton;
    private readonly RoseButton _confirmButton;

    public event Action? CloseButtonTapEvent;

    public PhotoGiftsBoxInfoViewPopup()
    {
        hidePreviosWindow = false;
        EscapeOnBackPressed = true;
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, BoxSize / 3, 0, 0),
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center,
                        Children =
                        [
                            _header = new Box
                            {
                                Width = Length.Fill, Height = HeaderHeight, Corners = new(Sizes.PopupCorner, Sizes.PopupCorner, 0, 0),
                                Children = [_nameBoxText = new Label { Style = TextStyle.Title.In(SKColors.White), TextAlign = TextAlign.Center, Anchor = Anchor.Bottom, Margin = new(Sizes.PopupMargin, 0, Sizes.PopupMargin, 14), MaxLines = 1 }],
                            },
                            new Label
                            {
                                Text = Localization.Get("loc_lootbox_info"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center,
                                Margin = new(Sizes.PopupMargin, 16, Sizes.PopupMargin, 12),
                            },
                            _content = new Column { Width = Length.Fill, Padding = new(Sizes.PopupMargin, 0) },
                            _confirmButton = new RoseButton
                            {
                                Text = Localization.Get("loc_button_ok"), Width = Length.Fill, Margin = new(Sizes.PopupMargin, 20, Sizes.PopupMargin, Sizes.PopupMargin + 4),
                            },
                        ],
                    },
                    _box = new Picture { Width = BoxSize, Height = BoxSize, Anchor = Anchor.Top, Margin = new(0, 8 - (BoxSize / 2), 0, 0) },
                    _closeButton = RoundButton.Cross(),
                ],
            },
        ];
        _closeButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
        _confirmButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
    }

    public void Init(ShopPhotoGifts box, IEnumerable<PhotoGiftsData> rewards)
    {
        _nameBoxText.Text = Localization.Get(box.NameBox);
        _box.SpriteId = box.PurchaseSprite;
        _header.Gradient = Gradient.Down(SKColor.Parse(box.GradientHeader[0]), SKColor.Parse(box.GradientHeader[^1]));
        var kinds = rewards.GroupBy(static gifts => gifts.TypeGifts).ToList();

        // With many kinds the rows close up, or the paper would outgrow the screen.
        var (prizeSize, padding, spacing) = kinds.Count <= RoomyRows ? (38, 10, 8) : (26, 2, 4);
        _content.Spacing = spacing;
        foreach (var kind in kinds)
        {
            _content.Add(new Box
            {
                Width = Length.Fill, Color = Colors.Cream, Corners = Sizes.CardCorner,
                Children = [new Row { Width = Length.Fill, Padding = new(8, padding), Children = [.. kind.Select(gifts => ShowPrize(box, gifts, prizeSize))] }],
            });
        }
    }

    private static PhotoGiftsReward ShowPrize(ShopPhotoGifts box, PhotoGiftsData gifts, float size)
    {
        var prize = new PhotoGiftsReward(size) { Width = Length.Fill };
        if (box.LootboxType.IsEventBox())
            prize.Init("EventPoints", gifts.Count, isFactor: true);
        else
            prize.Init(gifts.TypeGifts, gifts.Count, isFactor: true);
        return prize;
    }
}
