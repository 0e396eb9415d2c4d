namespace Kestrune.Data;

/// <summary>How far the player is in a book, in a word: for lists that need nothing of the whole record.</summary>
public sealed class BookProgress
{
    public Book? Book { get; set; }

    public int SympathyLevel { get; set; }

    public string BookId { get; set; } = "";
}
