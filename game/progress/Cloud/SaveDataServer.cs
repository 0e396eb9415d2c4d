namespace Kestrune.Data;

/// <summary>The JSON document of a cloud save. The member names are its keys.</summary>
public sealed class SaveDataServer
{
    public PlayerProgressData? m_playerProgressData;

    /// <summary>By book id.</summary>
    public Dictionary<string, BookProgressData>? m_booksProgressDictionary;

    public SavePrefs? m_savePrefs;
}
