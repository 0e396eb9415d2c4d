/*
 * Lays out a ticket overhanging the top of the paper, a text, a purchase button and a cross. Taps
 * on the button and the cross only raise events, so the subscriber decides when to close. The
 * content comes in through the Set methods. SetExperience has to run before SetEventCount, because
 * both write the same badge and the second reuses the number stored by the first.
 */
namespace Kestrune.Views.Popups;

/// <summary>Shows how many tickets are missing for a photo, and what it costs in coins instead.</summary>
public sealed class NotEnoughTicketsViewPopup : AnimatedPopupView
{
    /// <summary>
    /// Also places the ticket and the paper-coloured box behind it. At 112 the ticket has a top
    /// margin of -56, and the box is 148 by 104 with a top margin of -52, so both are centred on
    /// the paper's edge.
    /// </summary>
    private const float TicketSize = 112;

    private readonly TicketView _ticketView;
    private readonly Label _text;
    private readonly GoldButton _purchaseButton;
    private readonly RoundButton _closeButton;
    private int _experience;

    public event Action? PurchaseButtonTapEvent;

    public event Action? CloseButtonTapEvent;

    public NotEnoughTicketsViewPopup()
    {
        hidePreviosWindow = false;
        EscapeOnBackPressed = true;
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
                        Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(Sizes.PopupMargin, 100, Sizes.PopupMargin, Sizes.PopupMargin + 4),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_not_enough_tickets_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            _text = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            _purchaseButton = new GoldButton { Text = Localization.Get("loc_not_enough_tickets_button"), Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                        ],
                    },
                    new Box { Width = TicketSize + 36, Height = TicketSize - 8, Anchor = Anchor.Top, Margin = new(0, 4 - (TicketSize / 2), 0, 0), Color = Colors.Paper, Corners = Sizes.PopupCorner },
                    _ticketView = new TicketView(TicketSize) { Anchor = Anchor.Top, Margin = new(0, -TicketSize / 2, 0, 0), CountText = { Style = TextStyle.Head } },
                    _closeButton = RoundButton.Cross(),
                ],
            },
        ];
        _purchaseButton.ClickEvent += OnPurchaseButtonTapEvent;
        _closeButton.ClickEvent += OnCloseButtonTapEvent;
    }

    /// <param name="isStoryOver">No chapter will bring more tickets.</param>
    public void SetProfile(string name, string bundleId, bool isStoryOver)
    {
        // Both texts receive the name as their argument, so it should already be localized.
        _text.Text = Localization.Get(isStoryOver ? "loc_not_enough_tickets_text_end" : "loc_not_enough_tickets_text", name);
        _ticketView.SetAvatarSprite(bundleId);
    }

    public void SetTickets(int held, int price) => _ticketView.SetCount(held, price);

    /// <summary>
    /// The coin is an inline sprite, so the icon and the amount form a single string.
    /// </summary>
    public void SetPrice(int coins) => _purchaseButton.Price = $"{RichText.Sprite("Coins")} {coins}";

    /// <summary>
    /// Writes the badge without event points, so a call after SetEventCount would remove them.
    /// </summary>
    public void SetExperience(int experience) => _purchaseButton.Experience = ExperienceChip.TextOf(_experience = experience, null);

    /// <summary>Adds the event points to the experience badge; null while no event pays for photos.</summary>
    public void SetEventCount(int? eventPoints) => _purchaseButton.Experience = ExperienceChip.TextOf(_experience, eventPoints);

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();

    private void OnPurchaseButtonTapEvent() => PurchaseButtonTapEvent?.Invoke();
}
