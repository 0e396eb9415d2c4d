using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>The player's progress on one trophy, and the rules of its stages.</summary>
public sealed class TrophyProgressData
{
    public string Id = "";

    /// <summary>Global stages: the highest value reported. Otherwise: the amount gathered since the last collected stage.</summary>
    public int CurrentProgress;

    public int RewardsCollected;
    public int RewardsUnlockedStage;

    /// <summary>Attached after every load. Null for a saved trophy that the game no longer has.</summary>
    [JsonIgnore]
    public TrophyData? TrophyData;

    [JsonIgnore]
    public Sprite? ActiveIconSprite;

    [JsonIgnore]
    public Sprite? DisabledIconSprite;

    public TrophyProgressData()
    {
    }

    public TrophyProgressData(TrophyData trophyData) => (Id, TrophyData) = (trophyData.Id, trophyData);

    /// <summary>The reward of the stage collected last.</summary>
    public CurrencyPrice? CollectedRewards { get; set; }

    [JsonIgnore]
    public TrophyData Definition => TrophyData ?? throw new InvalidOperationException($"The trophy '{Id}' has no definition.");

    /// <summary>The index of the next stage to collect, or of the last one when all are collected.</summary>
    [JsonIgnore]
    public int RewardsStagesCollected => Math.Min(RewardsCollected, Stages.Count - 1);

    [JsonIgnore]
    public int TargetProgress => Stages[RewardsStagesCollected];

    [JsonIgnore]
    public bool IsFinished => RewardsCollected >= Stages.Count;

    [JsonIgnore]
    public bool HasUnlockedRewards => !IsFinished && CurrentProgress >= TargetProgress;

    /// <summary>From 0 to 1. Each stage fills an equal share.</summary>
    [JsonIgnore]
    public float TotalProgress => StageRatios().TakeWhile(static ratio => ratio > 0).Sum(static ratio => Math.Min(ratio, 1)) / Stages.Count;

    private List<int> Stages => Definition.Stages;

    /// <summary>Attaches the definition. A stage that the player has reached stays reached when a new version of the game asks for more.</summary>
    public void Attach(TrophyData definition)
    {
        TrophyData = definition;
        var reached = Stages.Take(RewardsUnlockedStage);
        CurrentProgress = Math.Max(CurrentProgress, definition.GlobalStages ? reached.LastOrDefault() : reached.Skip(RewardsCollected).Sum());
    }

    public void SetProgress(int progress)
    {
        if (!Definition.Enabled)
            return;

        CurrentProgress = progress;
        RewardsUnlockedStage = GetRewardStage();
    }

    /// <summary>Applies one report. True if the number of reached stages has changed.</summary>
    public bool UpdateProgress(int trophyValue)
    {
        // Not the saved number: a new version of the game may ask for less.
        var stagesBefore = GetRewardStage();
        SetProgress(Definition.GlobalStages ? Math.Max(CurrentProgress, trophyValue) : int.CreateSaturating((long)CurrentProgress + trophyValue));
        return GetRewardStage() != stagesBefore;
    }

    /// <summary>The number of stages reached, collected or not.</summary>
    public int GetRewardStage() => StageRatios().Count(static ratio => ratio >= 1);

    public CurrencyPrice GetRewards() => Definition.Rewards[RewardsStagesCollected];

    /// <summary>The video reward of the stage collected last.</summary>
    public CurrencyPrice GetAdsRewards() => Definition.AdsRewards[Math.Min(RewardsCollected, Stages.Count) - 1];

    /// <summary>Marks the next stage as collected. False if it has not been reached or none is left.</summary>
    public bool CollectRewards()
    {
        if (!HasUnlockedRewards)
            return false;

        if (!Definition.GlobalStages)
            CurrentProgress -= TargetProgress;
        RewardsCollected++;
        return true;
    }

    /// <summary>For each stage, the progress into it divided by its length: 1 or more when it is reached.</summary>
    private IEnumerable<float> StageRatios()
    {
        var start = 0;
        foreach (var (stage, target) in Stages.Index())
        {
            if (!Definition.GlobalStages && stage < RewardsCollected)
            {
                // Its amount was subtracted from the progress when it was collected.
                yield return 1;
                continue;
            }

            var length = Definition.GlobalStages ? target - start : target;
            yield return (float)(CurrentProgress - start) / length;
            start += length;
        }
    }
}
