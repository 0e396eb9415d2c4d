namespace Kestrune.Data;

/// <summary>The JSON document of a cloud save. The member names are its keys.</summary>
public sealed class SaveDataServer
{
    public PlayerProgressData? m_playerProgressData;

    /// <summary>By book id.</summary>
    public Dictionary<string, BookProgressData>? m_booksProgressDictionary;

    public SavePrefs? m_savePrefs;

    /// <summary>
    /// The last of the player record's <see cref="PlayerProgressData.CloudStates"/>. Null if a version of the game without such a list has written the
    /// save, also if it has carried on the list of a newer one.
    /// </summary>
    public string? State;
}
