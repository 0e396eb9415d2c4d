/*
 * Builds a white button with a ticket picture, an amount and a caption, in measures fixed by the
 * size given to the constructor. Show sets the face, the grey state and the amount together, so
 * one call brings the whole button up to date.
 */
namespace Kestrune.Views;

/// <summary>Pays for a photo with the character's tickets. With too few it is grey and shows "held/price", but still answers a tap.</summary>
public sealed class TicketsButton : GameButton
{
    private readonly TicketPicture _ticket;
    private readonly Label _amount;

    public TicketsButton(ButtonSize size)
        : base(ButtonColors.White)
    {
        Name = "Use tickets";
        MakeOffer();
        ButtonSize = size;
        var isLarge = size == ButtonSize.Large;
        AddToFace(new Row
        {
            Anchor = Anchor.Center, Align = Align.Center, Spacing = isLarge ? 8 : 4,
            Children =
            [
                _ticket = new TicketPicture(isLarge ? 30 : 22),
                new Column
                {
                    Align = Align.Center,
                    Children =
                    [
                        _amount = new Label { Style = TextStyle.Number with { LineHeight = 17 }, MaxLines = 1 },
                        new Label { Text = Localization.Get("loc_tickets_word"), Style = TextStyle.Tiny.In(Colors.InkSoft) with { LineHeight = 14 }, MaxLines = 1 },
                    ],
                },
            ],
        });
    }

    public void Show(string bookId, int held, int price)
    {
        _ticket.BookId = bookId;
        // Holding exactly the price is enough: 3 of 3 shows "3", while 2 of 3 mutes the button and
        // shows "2/3". The next line reads Muted, so it is set first.
        Muted = held < price;
        _amount.Text = Muted ? $"{held}/{price}" : $"{price}";
    }
}
