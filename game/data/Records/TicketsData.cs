namespace Kestrune.Data;

/// <summary>Tickets of one character. They are held per book.</summary>
public sealed class TicketsData
{
    public string BookId { get; set; } = "";

    public int Count { get; set; }
}
