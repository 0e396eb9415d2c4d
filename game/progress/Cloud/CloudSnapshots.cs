namespace Kestrune.Manager;

/// <summary>
/// Copies the progress for an upload. A copy consists of the records that <see cref="AutoSave"/> has serialized anyway, so it costs a frame next to
/// nothing. Making a document of it takes longer, and can be done on another thread.
/// </summary>
public sealed class CloudSnapshots(ProgressManager progressManager, AutoSave autoSave, SaveFiles files, IClock clock)
{
    /// <returns>Call it on any thread.</returns>
    public Func<SaveDataServer> Take()
    {
        autoSave.RequestChanged();
        var player = files.LoadPlain<PlayerProgressData>(ProgressManager.PlayerProgressFilename);
        var prefs = SavePrefs.GetSavePrefs();

        // Loading a cloud save deletes all other book files, so this includes the books that are only on the disk:
        // removed chats, and juice-bar books that were not opened in this run.
        var books = progressManager.GetBooksProgress.Keys.Union(files.FindBooks())
            .Select(id => (Id: id, Plain: files.LoadPlain<BookProgressData>(id), progressManager.GetBooksProgress.GetValueOrDefault(id)?.Book))
            .Where(static book => book.Plain is not null)
            .ToList();

        return () => new()
        {
            m_playerProgressData = player is null ? null : SaveFormat.Read<PlayerProgressData>(player),
            m_booksProgressDictionary = books.ToDictionary(static book => book.Id, book => Read(book.Plain!, book.Book)),
            m_savePrefs = prefs,
        };
    }

    private BookProgressData Read(byte[] plain, Book? book)
    {
        // The document also states whether the character is online, which follows from the clock and the book.
        var record = SaveFormat.Read<BookProgressData>(plain);
        (record.Clock, record.Book) = (clock, book);
        return record;
    }
}
