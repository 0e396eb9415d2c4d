/*
 * Shows one prize at a time in a card of fixed size. The picture and the ticket occupy the same
 * place, and Show and ShowTickets each activate one and deactivate the other, so a card can be
 * used again for a prize of either kind. Call one of them before the card is seen, as the
 * constructor leaves both active and the amount unset.
 */
namespace Kestrune.Views;

/// <summary>A single prize on a white card with a golden edge: its picture, or a character's ticket, above the amount.</summary>
public sealed class PrizeCard : Box
{
    /// <summary>
    /// The ticket is built 12 smaller, at 112, under the same top margin.
    /// </summary>
    private const float PictureSize = 124;

    private readonly TicketView _ticketViewReward;
    private readonly Label _rewardCountText;

    public PrizeCard()
    {
        Width = 198;
        Height = 236;
        Corners = Sizes.PopupCorner;
        Gradient = Gradient.Down(Colors.Paper, new(0xFF, 0xF5, 0xDC));
        Border = new(Colors.Gold, 4);
        Children =
        [
            Picture = new Picture { Width = PictureSize, Height = PictureSize, Anchor = Anchor.Top, Margin = new(0, 34, 0, 0) },
            _ticketViewReward = new TicketView(PictureSize - 12) { Anchor = Anchor.Top, Margin = new(0, 34, 0, 0) },
            _rewardCountText = new Label { Style = TextStyle.Hero, MaxLines = 1, Anchor = Anchor.Bottom, Margin = new(12, 0, 12, 30) },
        ];
        // The amount is written in the card's own label for both kinds of prize, so the ticket's
        // count would repeat it.
        _ticketViewReward.HideCount();
    }

    public Picture Picture { get; }

    public void Show(string spriteId, string amount)
    {
        (Picture.Active, _ticketViewReward.Active) = (true, false);
        Picture.SpriteId = spriteId;
        _rewardCountText.Text = amount;
    }

    public void ShowTickets(string bookId, string amount)
    {
        (Picture.Active, _ticketViewReward.Active) = (false, true);
        _ticketViewReward.SetAvatarSprite(bookId);
        _rewardCountText.Text = amount;
    }
}
