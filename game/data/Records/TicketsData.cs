namespace Kestrune.Data;

/// <summary>The tickets for one character's book.</summary>
public sealed class TicketsData
{
    public string? BookId { get; set; }
    public int Count { get; set; }
}
