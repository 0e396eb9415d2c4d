namespace Kestrune.Data;

/// <summary>One answered choice of a story.</summary>
public sealed class SelectVariantSaveData
{
    public string? Uid;

    /// <summary>The choice's index path when it was answered; replaced by the book's present one when the chat opens.</summary>
    public List<int> MessageIndex = [];

    public int VariantNumber;

    /// <summary>The id of the answer. It stays the same when a new version of the book has more answers or lines; null in saves of earlier versions, and for smiles.</summary>
    public string? AnswerUid;
}
