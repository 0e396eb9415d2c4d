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

    /// <summary>What has already been granted, when the popup is shown again.</summary>
    public StoryRewardState State { get; set; } = new();

    /// <summary>Call it together with the grant, before the next save, so that the story records the reward as given.</summary>
    public Action? CollectedCallback { get; set; }
}
