/*
 * Holds the chat's typing delays, which ContentTables reads from ChatParams.json; a number absent
 * from the table stays 0.
 */
namespace Kestrune.Data.Settings;

/// <summary>How long characters type.</summary>
public sealed class ChatParams
{
    /// <summary>Milliseconds.</summary>
    public int MinimumChatMessageTypingDelay { get; set; }

    public int ChatTypingSpeed { get; set; }

    /// <summary>Milliseconds.</summary>
    public int ChatMessageAfterActionDoneDelay { get; set; }
}
