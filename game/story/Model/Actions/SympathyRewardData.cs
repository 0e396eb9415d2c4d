namespace Kestrune.Data;

/// <summary>A reward for sympathy in the middle of a chapter.</summary>
public sealed class SympathyRewardData : ChatAction
{
    public const string DefaultRewardId = "coins_symp_reward";

    public override string Type { get; set; } = nameof(ChatActions.SympathyReward);

    public string RewardId { get; set; }

    public CurrencyPrice? CurrencyPrice { get; set; }

    /// <summary>The sympathy that it adds.</summary>
    public float SympathyProgress { get; set; }

    /// <summary>The chapter's sympathy once it is reached.</summary>
    public float SympathyTotal { get; set; }

    public SympathyRewardData() : this("")
    {
    }

    public SympathyRewardData(string rewardId)
    {
        RewardId = rewardId.Length > 0 ? rewardId : DefaultRewardId;
    }
}
