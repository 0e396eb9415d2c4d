namespace Kestrune.Data;

/// <summary>The resume point of an interrupted 2D date; empty to start from the beginning.</summary>
public struct DateSaveData
{
    public DateCharacter? DateCharacterAction;
    public DateBackground? DateBackgroundAction;
    public bool IsCharacterVisible;
    public string? DateId;

    /// <summary>The choice answered last, and the answer picked there.</summary>
    public string? Uid;
    public int VariantNumber;

    /// <inheritdoc cref="SelectVariantSaveData.AnswerUid"/>
    public string? AnswerUid;

    public bool NeedToLoadSave;
}
