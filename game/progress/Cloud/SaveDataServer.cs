namespace Kestrune.Data;

/// <summary>What the cloud keeps of a player: one JSON document. The names are those of the document.</summary>
public sealed class SaveDataServer
{
    public PlayerProgressData? m_playerProgressData;

    /// <summary>By book id.</summary>
    public Dictionary<string, BookProgressData>? m_booksProgressDictionary;

    public SavePrefs? m_savePrefs;
}
