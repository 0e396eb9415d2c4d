
namespace Kestrune.Data;

/// <summary>The chat or date that is being played. Never saved.</summary>
public sealed class SessionData(string bookId, int chapterId, string sessionId, IClock clock)
{
    public string BookId = bookId;
    public int ChapterId = chapterId;
    public string SessionId = sessionId;
    public bool IsChapterFinished;

    /// <summary>Totals by the name of the <see cref="Currency"/>.</summary>
    public Dictionary<string, long> CurrencySpent = [];
    public Dictionary<string, long> CurrencyEarned = [];

    private readonly DateTime _start = clock.Local();

    /// <summary>In seconds, so far.</summary>
    public int Duration => (int)(clock.Local() - _start).TotalSeconds;
}
