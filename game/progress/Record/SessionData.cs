
namespace Kestrune.Data;

/// <summary>The chat or date that is being played. Never saved.</summary>
public sealed class SessionData(string bookId, int chapterId, string sessionId, DateTime start)
{
    public string BookId = bookId;
    public int ChapterId = chapterId;
    public string SessionId = sessionId;
    public bool IsChapterFinished;

    /// <summary>Totals by the name of the <see cref="Currency"/>.</summary>
    public Dictionary<string, long> CurrencySpent = [];
    public Dictionary<string, long> CurrencyEarned = [];

    public DateTime Start { get; } = start;
}
