/*
 * Places a ticket picture beside a count in a rounded box; BookId and Count are set separately and
 * each updates only its own part.
 */
namespace Kestrune.Views;

/// <summary>How many tickets the player holds for one character's photos.</summary>
public sealed class TicketsPill : Box
{
    private readonly TicketPicture _ticket;
    private readonly Label _count;

    public TicketsPill()
    {
        Height = 36;
        Color = Colors.Paper;
        Corners = Corners.Round;
        Shadow = Shadows.Card;
        Children =
        [
            new Row
            {
                Height = Length.Fill, Align = Align.Center, Spacing = 6, Padding = new(11, 0, 12, 0),
                Children = [_ticket = new TicketPicture(26), _count = new Label { Style = TextStyle.Number, MaxLines = 1 }],
            },
        ];
    }

    public string BookId
    {
        set => _ticket.BookId = value;
    }

    public int Count
    {
        // The number is written as it is, so 0 gives "x0" and 1200 gives "x1200".
        set => _count.Text = $"x{value}";
    }
}
