using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>The end of a chapter: a reward, perhaps a photo, and the wait for the next one.</summary>
public sealed class ChapterEnd : ChatAction
{
    public const string DefaultDelay = "delay1";
    public const string DefaultReward = "level_reward";

    public override string Type { get; set; } = nameof(ChatActions.ChapterEnd);

    /// <summary>The notice that the character is offline has been shown, or was not needed.</summary>
    public bool HideOfflinePopup { get; set; }

    [JsonPropertyName("delay")]
    public string Delay { get; set; } = DefaultDelay;

    public int SympathyProgress { get; set; }

    public string Reward { get; set; }

    [JsonPropertyName("chapterPhoto")]
    public ChapterPhoto? ChapterPhoto { get; set; }

    [JsonIgnore]
    public bool IsShowPhoto { get; set; }

    public ChapterEnd() : this("")
    {
    }

    public ChapterEnd(string reward)
    {
        Reward = reward.Length > 0 ? reward : DefaultReward;
    }

    public override List<ChatAction> GetAllActions(int variant) => ChapterPhoto is null ? [] : [ChapterPhoto];
}
