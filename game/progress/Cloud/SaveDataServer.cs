namespace Kestrune.Data;

/// <summary>The JSON document of a cloud save. The member names are its keys.</summary>
public sealed class SaveDataServer
{
    public PlayerProgressData? m_playerProgressData;

    /// <summary>By book id.</summary>
    public Dictionary<string, BookProgressData>? m_booksProgressDictionary;

    public SavePrefs? m_savePrefs;

    /// <summary>
    /// The save's present state, the last one of its <see cref="SaveHistory"/>. Null if a version of the game without such histories has written the save,
    /// also if it has carried on the history of a newer one.
    /// </summary>
    public string? State;
}
