namespace Kestrune.Manager;

/// <summary>Owns the trophy records: applies reports, announces reached stages and grants their rewards.</summary>
public sealed class TrophyManager(
    TrophyList trophyList, SignalBus signalBus, ProgressManager progressManager, AssetBundleManager assetBundleManager, IFrames frames)
    : IInitializable, ILateDisposable
{
    private const string AtlasAddress = "TrophiesAtlas";
    private const int DebugFullProgress = 999999;

    private readonly OrderedDictionary<string, TrophyProgressData> _trophyProgressDictionary = [];
    private Atlas? _trophiesSpriteAtlas;

    /// <summary>Raised after a stage reward or a video reward has been granted.</summary>
    public event Action? UpdateTrophyRewardsEvent;

    public int UnlockedRewardsCount => GetTrophiesProgress().Count(static trophy => trophy.HasUnlockedRewards);

    public bool HaveUnlockedRewards => UnlockedRewardsCount > 0;

    public void Initialize()
    {
        // Not on LoadDataServer: that comes later, and reports in between would go to the replaced save's records.
        progressManager.ProgressLoadedEvent += LoadServerSave;
        if (progressManager.IsProgressLoaded)
            LoadTrophyList();

        signalBus.Subscribe<UpdateTrophySignal>(UpdateTrophyState);
        frames.Run(LoadAtlas);
    }

    public void LateDispose() => progressManager.ProgressLoadedEvent -= LoadServerSave;

    /// <summary>The records of the enabled trophies.</summary>
    public List<TrophyProgressData> GetTrophiesProgress() => [.. _trophyProgressDictionary.Values.Where(static trophy => trophy.TrophyData is { Enabled: true })];

    /// <summary>Null, with a warning, for a trophy without a record or a definition.</summary>
    public TrophyProgressData? GetTrophyProgress(string trophyId)
    {
        if (_trophyProgressDictionary.GetValueOrDefault(trophyId) is { TrophyData: not null } trophy)
            return trophy;

        Log.Warning($"There is no trophy '{trophyId}'");
        return null;
    }

    public Sprite? GetTrophySprite(string spriteName) => _trophiesSpriteAtlas?.Find(spriteName);

    /// <summary>Grants the reward of the next stage, if it has been reached.</summary>
    public TrophyProgressData? CollectRewards(string trophyId)
    {
        if (GetTrophyProgress(trophyId) is not { } trophy)
            return null;

        var reward = trophy.CollectedRewards = trophy.GetRewards();
        if (trophy.CollectRewards())
        {
            Grant(trophy, reward, ResourceTargetPlacement.achievement);
            AnalyticsManager.TrophyCollected(trophyId, trophy.RewardsCollected);
        }

        return trophy;
    }

    /// <summary>Grants the video reward of the stage collected last. Null if none has been collected.</summary>
    public CurrencyPrice? CollectAdsRewards(string trophyId)
    {
        if (GetTrophyProgress(trophyId) is not { RewardsCollected: > 0 } trophy)
            return null;

        var reward = trophy.GetAdsRewards();
        Grant(trophy, reward, ResourceTargetPlacement.achievement_adv);
        return reward;
    }

    public void OnUpdateTrophyRewardsEvent() => UpdateTrophyRewardsEvent?.Invoke();

    public void DebugUpgradeAll() => SetAllProgress(static trophy => trophy.TargetProgress);

    public void DebugFullUpgradeAll() => SetAllProgress(static _ => DebugFullProgress);

    private async Task LoadAtlas()
    {
        _trophiesSpriteAtlas = await assetBundleManager.GetResource<Atlas>(AtlasAddress);
        AttachIcons();
    }

    /// <summary>Replaces all records with those of the save that has just been loaded.</summary>
    private void LoadServerSave()
    {
        _trophyProgressDictionary.Clear();
        LoadTrophyList();
    }

    private void LoadTrophyList()
    {
        foreach (var saved in progressManager.GetTrophiesProgress())
            _trophyProgressDictionary[saved.Id] = saved;

        foreach (var definition in trophyList.Trophies)
        {
            if (_trophyProgressDictionary.TryGetValue(definition.Id, out var trophy))
                trophy.Attach(definition);
            else
                _trophyProgressDictionary.Add(definition.Id, CalculateTrophies(definition));
        }

        AttachIcons();
        StoreList();
    }

    private void AttachIcons()
    {
        foreach (var trophy in _trophyProgressDictionary.Values)
        {
            if (trophy.TrophyData is { SpriteId: var spriteId })
                (trophy.ActiveIconSprite, trophy.DisabledIconSprite) = (GetTrophySprite(spriteId), GetTrophySprite(spriteId + "Un"));
        }
    }

    /// <summary>A record for a trophy that the save does not hold yet, seeded with what the player has done so far.</summary>
    private TrophyProgressData CalculateTrophies(TrophyData definition)
    {
        var trophy = new TrophyProgressData(definition);
        trophy.SetProgress(definition.Id switch
        {
            nameof(Trophy.trophy_unlock_photo_coins) => progressManager.GetPurchasesPhotoCount(Currency.Coins),
            nameof(Trophy.trophy_unlock_photo_gifts) => progressManager.GetPurchasesPhotoCount(Currency.Gifts),
            nameof(Trophy.trophy_sympathy_level) => progressManager.GetSympathyReachedCount(level: 10),
            nameof(Trophy.trophy_unlock_sympathy_level) => progressManager.GetMaxUnlockedChapterIndex(),
            nameof(Trophy.trophy_league_upgrade) => (int)progressManager.CurrentLeague,
            nameof(Trophy.trophy_levels) => progressManager.PlayerRewardsCollectedLevel,
            nameof(Trophy.trophy_matches) => progressManager.GetMatchedProfiles().Count,
            nameof(Trophy.trophy_dates) => progressManager.GetDatesFinishedCount(),
            _ => 0,
        });
        return trophy;
    }

    private void UpdateTrophyState(UpdateTrophySignal signal)
    {
        // During a load the records still belong to the previous save.
        if (!progressManager.IsProgressLoaded || GetTrophyProgress(signal.TrophyId.ToString()) is not { } trophy)
            return;

        var progressBefore = trophy.CurrentProgress;
        var isNewStage = trophy.UpdateProgress(signal.TrophyValue);
        StoreList();
        if (!isNewStage)
            return;

        signalBus.Fire(new ShowTrophyNotificationUpdateSignal
        {
            TrophyProgressData = trophy, InitProgress = progressBefore, CurrentProgress = trophy.CurrentProgress, TargetProgress = trophy.TargetProgress,
            ReachedStages = trophy.RewardsUnlockedStage,
        });
        AnalyticsManager.TrophyUnlocked(trophy.Id, trophy.RewardsUnlockedStage);
    }

    private void Grant(TrophyProgressData trophy, CurrencyPrice reward, ResourceTargetPlacement placement)
    {
        progressManager.AddCurrency(reward.CurrentCurrency, reward.Price, placement, "", [trophy.Id, trophy.RewardsCollected]);
        OnUpdateTrophyRewardsEvent();
    }

    private void SetAllProgress(Func<TrophyProgressData, int> progressOf)
    {
        foreach (var trophy in _trophyProgressDictionary.Values.Where(static trophy => trophy.TrophyData is not null))
            trophy.CurrentProgress = progressOf(trophy);
        StoreList();
    }

    private void StoreList() => progressManager.UpdateTrophiesProgress([.. _trophyProgressDictionary.Values]);
}
