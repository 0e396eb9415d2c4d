namespace Kestrune.Data;

/// <summary>One answered choice of a story.</summary>
public sealed class SelectVariantSaveData
{
    public string? Uid;

    /// <summary>The choice's index path when it was answered; replaced by the book's present one when the chat opens.</summary>
    public List<int> MessageIndex = [];

    public int VariantNumber;
}
