namespace Kestrune.Data.Settings;

/// <summary>The love game's characters, speeds and rewards.</summary>
public sealed class LoveGameData
{
    public int StartGame { get; set; } = 2;

    public int TimeBetweenGame { get; set; } = 168;

    public int RestoreLive { get; set; } = 3;

    /// <summary>Hours the offer stays open.</summary>
    public int OfferShowTime { get; set; } = 24;

    /// <summary>Hours left to play once the extension is taken.</summary>
    public int GameExtensionTime { get; set; } = 72;

    /// <summary>Hours left at which the countdown warns.</summary>
    public int WarningTimer { get; set; } = 12;

    public int HitScore { get; set; } = 10;

    public float StartSpeed { get; set; } = 1;

    public float IncrementSpeed { get; set; } = 0.05f;

    public List<LoveGamePersonSettings> Persons { get; set; } = [];

    public List<RewardLoveGame> Rewards { get; set; } = [];

    /// <summary>Text keys.</summary>
    public List<string> Phrases { get; set; } = [];

    public CurrencyReward GetReward(int stage)
    {
        var reward = Rewards.Find(reward => reward.Stage == stage);
        if (reward is null)
            Log.Warning($"The love game has no reward for stage {stage}.");

        return reward?.Rewards ?? new CurrencyReward();
    }
}

public sealed class LoveGamePersonSettings
{
    /// <summary>The address of the person's object, which is also the person's name in the save.</summary>
    public string PersonTemplate { get; set; } = "";

    /// <summary>The person's story. It tells which players meet them here.</summary>
    public string BookId { get; set; } = "";

    /// <summary>Hours.</summary>
    public int LongTime { get; set; } = 168;

    public List<StageBalance> StageBalances { get; set; } = [];

    public List<PersonEffect> SettingsEffects { get; set; } = [];

    public override string ToString() => PersonTemplate;
}

/// <summary>What happens to the person's figure when a stage is completed.</summary>
public sealed class PersonEffect
{
    public int Stage { get; set; }

    /// <summary>The skeleton's slots that flash.</summary>
    public List<string> SlotsEffect { get; set; } = [];

    /// <summary>Sparkles at the skin's points.</summary>
    public bool IsParticleEffect { get; set; } = true;
}

public sealed class StageBalance
{
    public int Stage { get; set; }

    /// <summary>The score that completes the stage.</summary>
    public int CountScore { get; set; }

    public float GoalArea { get; set; }

    /// <summary>Pictures by address.</summary>
    public string Sprite { get; set; } = "";

    public string SpriteReward { get; set; } = "";
}

public sealed class RewardLoveGame
{
    public int Stage { get; set; }

    public CurrencyReward Rewards { get; set; } = new();
}
