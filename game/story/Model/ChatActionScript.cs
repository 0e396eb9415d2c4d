namespace Kestrune.AuthoredAssets;

/// <summary>A short sequence of actions played outside any book. Its lines are interface text keys.</summary>
public sealed class ChatActionScript
{
    public List<ChatAction> ChatActions { get; set; } = [];
}

public sealed class ChatActionScriptList
{
    /// <summary>The scripted invitation that plays before an AR date is offered.</summary>
    public ChatActionScript VipChapterStartActionList { get; set; } = new();

    public ChatActionScript VipChapterEndActionList { get; set; } = new();

    public ChatActionScript VipDateChapterEndActionList { get; set; } = new();
}
