/*
 * Lays out a card's portrait, texts, badges and rarity frame, and fills them from a profile. The
 * constructor builds the parts once, and Show only changes their contents and visibility, so one
 * card can serve many characters in turn. The portrait is passed in ready made and receives the
 * same profile, from which it picks its picture and decides about the camera.
 */
namespace Kestrune.Views;

/// <summary>Everything on a card that stays the same while it moves, cached as one picture.</summary>
internal sealed class CardFace : Container
{
    /// <summary>
    /// Starts clear and reaches 0xC8, about 78 percent opacity, at 0.42 of its length. On the box
    /// of 150 units that is after 63 units, which gives the paper-coloured texts a dark ground.
    /// </summary>
    private static readonly Gradient Shade = Gradient.Linear(180,
        (0, Colors.Night.WithAlpha(0)), (0.42f, Colors.Night.WithAlpha(0xC8)), (1, Colors.Night.WithAlpha(0xEB)));

    private readonly CardPortrait _portrait;
    private readonly Label _name;
    private readonly Tag _newLabel;
    private readonly Label _description;
    private readonly TicketsPill _tickets;
    private readonly Box _juiceIcon;
    private readonly RarityFrame _frame;

    public CardFace(CardPortrait portrait)
    {
        Width = Height = Length.Fill;
        CacheAsPicture = true;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Empty, Corners = CardView.Corner, Shadow = Shadows.Floating },
            _portrait = portrait,
            new Box { Width = Length.Fill, Height = 150, Anchor = Anchor.Bottom, Gradient = Shade, Corners = new(0, 0, CardView.Corner, CardView.Corner) },
            new Column
            {
                Width = Length.Fill, Anchor = Anchor.Bottom, Spacing = 4, Margin = new(22, 0, 70, 22),
                Children =
                [
                    new Row
                    {
                        Spacing = 8, Align = Align.Center,
                        Children = [_name = new Label { Style = TextStyle.Title.In(Colors.Paper), MaxLines = 1 }, _newLabel = Tag.New],
                    },
                    _description = new Label { Style = TextStyle.Small.In(Colors.Paper), Width = Length.Fill, MaxLines = 3 },
                ],
            },
            InfoButton = new RoundButton(Icons.Info) { Name = "Card info", IconColor = Colors.Rose, Anchor = Anchor.BottomRight, Margin = new(0, 0, 18, 22) },
            _tickets = new TicketsPill { Margin = new(16, 20, 0, 0) },
            _juiceIcon = new Box
            {
                Width = Sizes.Touch, Height = Sizes.Touch, Anchor = Anchor.TopRight, Margin = 16, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Card,
                Children = [new Image { Sprite = InlineSprites.Find("cocktail"), Width = 28, Height = 28, Anchor = Anchor.Center }],
            },
            _frame = new RarityFrame(),
        ];
        _newLabel.Text = Localization.Get("loc_cards_new");
    }

    /// <summary>
    /// Handed out so that the card's owner can attach the tap; nothing in this class reacts to it.
    /// </summary>
    public Button InfoButton { get; }

    /// <summary>
    /// Every optional part is switched on or off in each call, never only on, because the card may
    /// still show the character before. A new part has to follow this rule too.
    /// </summary>
    public void Show(ProfileData profile)
    {
        _portrait.Show(profile);
        _name.Text = Localization.Get(profile.ProfileName);
        // Name and description in the profile are localization keys, not finished text.
        _description.Text = $"{RichText.Sprite(profile.ZodiacSign)} {Localization.Get(profile.ProfileDescriptionSmall)}";
        _newLabel.Active = profile.IsNew;
        _juiceIcon.Active = profile.HasBarDate;
        _frame.SetRarity(profile.Rarity);
        // The pill is filled only when it is shown. With a count of 0 it is hidden and keeps its
        // former count and book, which the next profile with tickets overwrites.
        _tickets.Active = profile.TicketsCount > 0;
        if (_tickets.Active)
            (_tickets.Count, _tickets.BookId) = (profile.TicketsCount, profile.BundleId);
    }
}
