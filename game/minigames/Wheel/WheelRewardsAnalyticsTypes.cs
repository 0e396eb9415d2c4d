namespace Kestrune.Data.Enums;

/// <summary>The analytics tag of a spin's reward.</summary>
public enum WheelRewardsAnalyticsTypes
{
    coins_big = 0,
    coins_small = 1,
    gifts_big = 2,
    gifts_small = 3,
    tickets_small = 4,
    tickets_big = 5,
    energy_small = 6,
    energy_big = 7,
    daily_task = 8,
    experience_fires = 9,
    love_game = 10,
    fragments = 11,
}
