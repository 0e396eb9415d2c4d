namespace Kestrune.Data;

/// <summary>The short form of a record, as the first version of the game kept it.</summary>
public sealed class BookProgress
{
    public Book? Book { get; set; }

    public int SympathyLevel { get; set; }

    public string BookId { get; set; } = "";
}
