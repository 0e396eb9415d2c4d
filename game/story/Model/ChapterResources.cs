namespace Kestrune.Data;

/// <summary>The content keys that one chapter or date needs before it plays.</summary>
public sealed class ChapterResources
{
    public List<string> ChapterResourcesList { get; set; } = [];
}
