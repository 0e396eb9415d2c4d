namespace Kestrune.Data;

/// <summary>The resume point of an interrupted AR date; empty to start from the beginning.</summary>
public struct DateARSaveData
{
    public DateARCharacter? DateCharacterAction;
    public DateARBackground? DateBackgroundAction;
    public DateARBackgroundSex? DateBackgroundSexAction;
    public bool IsCharacterVisible;
    public string? DateId;

    /// <summary>The choice answered last, and the answer picked there.</summary>
    public string? Uid;
    public int VariantNumber;

    /// <inheritdoc cref="SelectVariantSaveData.AnswerUid"/>
    public string? AnswerUid;

    public bool NeedToLoadSave;

    /// <summary>The answer was the intimate one, or the silent one.</summary>
    public bool SexVariant;
    public bool Silent;
}
