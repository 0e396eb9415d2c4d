using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>
/// Experience and levels. Delayed experience belongs to rewards that are shown now but reach the level bar later.
/// </summary>
public sealed partial class ProgressManager
{
    public int PlayerLevel => _playerProgressData.PlayerLevel;

    public int PlayerRewardsCollectedLevel => _playerProgressData.RewardsCollectedLevel;

    public int PlayerLevelProgressExp => _playerProgressData.CurrentExperience;

    public int PlayerNextLevelProgressExp => ExperienceToLeave(PlayerLevel);

    /// <summary>The share of the level, 0 to 1.</summary>
    public float PlayerLevelProgress => (float)PlayerLevelProgressExp / PlayerNextLevelProgressExp;

    /// <summary>One reward for each level gained, collected one at a time.</summary>
    public bool IsLevelUpRewardsAvailable => _playerProgressData.RewardsCollectedLevel < _playerProgressData.PlayerLevel;

    /// <summary>When a level's reward was last collected; before the first one, when the game was first played.</summary>
    public DateTime LevelUpTime => _playerProgressData.LastRewardsCollectedDateTime is var time && time != DateTime.MinValue
        ? time
        : PreferencesAnalytics.InstallApplication;

    /// <summary>Adds the points and fills <paramref name="gain"/> with the state before and after.</summary>
    public void AddExperience(int points, XpView gain)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(points);

        var player = _playerProgressData;
        gain.CurrentLevel = player.PlayerLevel;
        gain.CurrentExpTotal = player.TotalExperience;
        gain.CurrentProgress = PlayerLevelProgress;

        player.TotalExperience = AddCapped(player.TotalExperience, points);
        player.CurrentExperience = AddCapped(player.CurrentExperience, points);
        if (player.StatusLeague is StatusLeague.Play or StatusLeague.PlayOffline)
        {
            player.Lights = AddCapped(player.Lights, points);
            AnalyticsManager.GetFiresTournamentEvent(CurrentProfile, gain.ExperienceSource.ToFriendlyString());
        }

        for (int needed; player.CurrentExperience >= (needed = ExperienceToLeave(player.PlayerLevel)); player.PlayerLevel++)
            player.CurrentExperience -= needed;

        gain.NextLevel = player.PlayerLevel;
        gain.NextProgress = PlayerLevelProgress;
        gain.NextExpTotal = player.TotalExperience;

        OnPlayerGainExpEvent(gain);
        AnalyticsManager.GainExpEvent(points, player.RewardsCollectedLevel, gain.ExperienceSource.ToFriendlyString());
        if (gain.CurrentLevel != gain.NextLevel)
            OnPlayerLevelUpEvent();
    }

    public void AddExperience(XpView gain, bool delayed)
    {
        if (!delayed)
        {
            AddExperience(gain.Experience, gain);
            return;
        }

        DelayExperience(gain.Experience);
        gain.HideExp();
    }

    public void AddExperience(ExperienceSource source, bool delayed) => AddExperience(GetXpCount(source), source, delayed);

    public void AddExperience(int points, ExperienceSource source, bool delayed)
    {
        if (delayed)
            DelayExperience(points);
        else
            AddExperience(points, new XpView { ExperienceSource = source, Experience = points });
    }

    /// <summary>Collects all delayed experience and fills <paramref name="gain"/> with the result.</summary>
    public void InitDelayedXp(XpView gain)
    {
        var points = _playerProgressData.DelayedExperience;
        if (points <= 0)
            return;

        // Cleared first, so that a re-entrant event handler cannot collect it twice.
        _playerProgressData.DelayedExperience = 0;
        gain.ExperienceSource = ExperienceSource.Delayed;
        gain.Experience = points;
        AddExperience(points, gain);
    }

    /// <summary>Collects a part of the delayed experience: that of one reward, which has now been shown.</summary>
    public void CollectDelayedExperience(int points, XpView gain)
    {
        gain.Experience = Math.Min(points, _playerProgressData.DelayedExperience);
        if (gain.Experience <= 0)
            return;

        _playerProgressData.DelayedExperience -= gain.Experience;
        AddExperience(gain.Experience, gain);
    }

    public int GetXpCount(ExperienceSource source) => _gameDataManager.GetXpCount(source);

    /// <summary>Sets the badge to the experience of its source.</summary>
    public void InitXpView(XpView badge) => badge.Init(GetXpCount(badge.ExperienceSource));

    public void CheckLevelUpRewardsAvailable()
    {
        if (IsLevelUpRewardsAvailable)
            _signalBus.Fire<ShowLevelUpRewardsPopupSignal>();
    }

    /// <summary>The level whose reward is collected next.</summary>
    public LevelUpRewardsData GetLevelReward() => _gameDataManager.GetPlayerLevelData(_playerProgressData.RewardsCollectedLevel);

    public void CollectLevelRewards()
    {
        _playerProgressData.RewardsCollectedLevel++;
        _playerProgressData.LastRewardsCollectedDateTime = _clock.Local();
        _signalBus.Fire(new UpdateTrophySignal
        {
            TrophyId = Trophy.trophy_levels,
            TrophyValue = _playerProgressData.RewardsCollectedLevel,
        });
    }

    public void SendLevelUpEvent() => OnPlayerLevelUpEvent();

    /// <summary>How far the player is with a character, in chapters.</summary>
    public int GetBooksProgressLevel(ProfileData profile) => LoadOrCreateBookProgress(profile).UnlockedOrCurrentChapterIndex;

    private int DelayExperience(int points)
    {
        _playerProgressData.DelayedExperience = AddCapped(_playerProgressData.DelayedExperience, points);
        return 0;
    }

    // A threshold of 0 would make the level-up loop endless.
    private int ExperienceToLeave(int level) => Math.Max(1, _gameDataManager.GetPlayerLevelData(level).Experience);
}
