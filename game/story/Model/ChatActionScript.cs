namespace Kestrune.AuthoredAssets;

/// <summary>A few actions that are played outside any book. Their lines are terms of the interface.</summary>
public sealed class ChatActionScript
{
    public List<ChatAction> ChatActions { get; set; } = [];
}

public sealed class ChatActionScriptList
{
    /// <summary>What the character writes before an AR date is offered.</summary>
    public ChatActionScript VipChapterStartActionList { get; set; } = new();

    public ChatActionScript VipChapterEndActionList { get; set; } = new();

    public ChatActionScript VipDateChapterEndActionList { get; set; } = new();
}
