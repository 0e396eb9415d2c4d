/*
 * Shows a box's picture and name above the prizes it can hold. One of the two Init overloads adds
 * the prizes, sets the height for one row or two and writes the name, while SetBoxSprite and
 * SetGradient dress the top. Prizes are appended to rows that nothing here clears, so call Init
 * once per popup instance. The cross and the OK button raise the same event, and it is the
 * subscriber that closes the popup.
 */
namespace Kestrune.Views.Popups;

/// <summary>What a box can hold: one row of possible amounts, or two for a box with two kinds of gift.</summary>
public sealed class PhotoGiftsBoxInfoViewPopup : AnimatedPopupView
{
    /// <summary>
    /// The picture straddles the paper's upper edge: its top margin of 8 - 124 / 2 = -54 leaves 54
    /// of its height above the edge and 70 below.
    /// </summary>
    private const float BoxSize = 124;
    private const float HeaderHeight = 112;
    private const float PrizeSize = 38;
    private const float HeightSmall = 80;
    /// <summary>
    /// Two rows of HeightSmall plus the content column's spacing: 80 + 8 + 80 = 168, so a row keeps
    /// its height in both layouts. Change the three together.
    /// </summary>
    private const float HeightBig = 168;

    private readonly Box _header;
    private readonly Picture _box;
    private readonly Label _nameBoxText;
    private readonly Column _content;
    private readonly Row _firstContent = CreateRow();
    private readonly Row _secondContent = CreateRow();
    private readonly Box _secondPaper;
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
                            _content = new Column
                            {
                                Width = Length.Fill, Spacing = 8, Padding = new(Sizes.PopupMargin, 0),
                                Children = [OnPaper(_firstContent), _secondPaper = OnPaper(_secondContent)],
                            },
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
        _closeButton.ClickEvent += OnCloseButtonTapEvent;
        _confirmButton.ClickEvent += OnCloseButtonTapEvent;
    }

    /// <summary>For a box of photo gifts. Unless it has exactly two kinds, only the first is listed.</summary>
    public void Init(IEnumerable<PhotoGiftsData> rewards, string nameBox)
    {
        // GroupBy keeps the order in which the kinds first appear, so the kind of the first reward
        // takes the top row. Counts of 1 for A, 2 for B and 5 for A give one row with 1 and 5, and
        // another with 2.
        var kinds = rewards.GroupBy(static gifts => gifts.TypeGifts).ToList();
        var isBig = kinds.Count == 2;
        // Zip stops at the shorter side, so an empty list of rewards adds nothing and the popup
        // shows one empty row.
        foreach (var (kind, row) in kinds.Take(isBig ? 2 : 1).Zip([_firstContent, _secondContent]))
        {
            foreach (var gifts in kind)
                SetRewards(gifts, row);
        }

        SetSize(isBig);
        _nameBoxText.Text = nameBox;
    }

    /// <summary>For a box of event points.</summary>
    public void Init(IEnumerable<int> amounts, string nameBox)
    {
        foreach (var amount in amounts)
            AddPrize(_firstContent).Init(nameof(Currency.EventPoints), amount, isFactor: true);
        SetSize(isBig: false);
        _nameBoxText.Text = nameBox;
    }

    public void SetBoxSprite(string spriteId) => _box.SpriteId = spriteId;

    /// <param name="colors">As #RRGGBB, from top to bottom.</param>
    public void SetGradient(IReadOnlyList<string> colors) => _header.Gradient = Gradient.Down(SKColor.Parse(colors[0]), SKColor.Parse(colors[^1]));

    private static Row CreateRow() => new() { Width = Length.Fill, Anchor = Anchor.Center, Padding = new(8, 0) };

    private static Box OnPaper(Row row) => new() { Width = Length.Fill, Height = Length.Fill, Color = Colors.Cream, Corners = Sizes.CardCorner, Children = [row] };

    private static void SetRewards(PhotoGiftsData gifts, Row row) => AddPrize(row).Init(gifts.TypeGifts, gifts.Count, isFactor: true);

    /// <summary>
    /// The prize joins the row before the caller fills it in through Init. Its fill width lets
    /// several prizes share the row.
    /// </summary>
    private static PhotoGiftsReward AddPrize(Row row)
    {
        var prize = new PhotoGiftsReward(PrizeSize) { Width = Length.Fill };
        row.Add(prize);
        return prize;
    }

    /// <summary>
    /// Both change together: a second paper left active would have to share the small height with
    /// the first.
    /// </summary>
    private void SetSize(bool isBig) => (_content.Height, _secondPaper.Active) = (isBig ? HeightBig : HeightSmall, isBig);

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();
}
