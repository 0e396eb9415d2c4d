/*
 * A marker action that adds only its type name to ChatAction.
 */
namespace Kestrune.Data;

public sealed class ChapterStart : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.ChapterStart);
}
