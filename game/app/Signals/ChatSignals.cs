namespace Kestrune.Signals;

public sealed record ShowUserOfflinePopupSignal
{
    public string? ProfileName { get; set; }
}

public sealed record ShowPauseChatPopupSignal
{
    public ProfileData? ProfileData { get; set; }
    public Action<bool>? Callback { get; set; }
}

public sealed record ShowSelectBookLanguagePopupSignal;

/// <summary>Within the chat scene: the date button changes its state.</summary>
public sealed record ResetChatVipButtonStateSignal
{
    public bool VipState { get; set; }
}

/// <summary>Within the chat scene: the character has gone online or offline.</summary>
public sealed record UpdateProfileStatusSignal;

public sealed record ShowSympathyRewardPopupSignal
{
    public int Reward { get; set; }
    public string? ProfileName { get; set; }

    /// <summary>True at the chapter's end, false in the middle of a chat.</summary>
    public bool IsChapterFinish { get; set; }

    public int ChapterIndex { get; set; }

    /// <summary>What the player has had already, when the popup comes a second time.</summary>
    public StoryRewardState State { get; set; } = new();

    /// <summary>Call it in the moment the reward is the player's, before anything can be saved: only then the story counts it as given.</summary>
    public Action? CollectedCallback { get; set; }
}
