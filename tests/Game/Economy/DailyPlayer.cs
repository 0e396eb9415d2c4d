using Kestrune.Tests.Tabs;

namespace Kestrune.Tests;

/// <summary>The daily reward opens by itself in the menu. Tests either put it off or start with it.</summary>
internal static class DailyPlayer
{
    public const string Popup = "DailyRewardsViewPopup";

    /// <summary>For tests about something else. It is part of the save, so it survives restarts. It lasts for a day.</summary>
    public static void PutOffDailyReward(this GameDriver game) => game.Get<ProgressManager>().SaveDailyDate(game.Get<IClock>().Local().AddDays(1));

    /// <summary>Makes the reward due now. It opens as soon as the menu is idle, if the menu is still waiting for it.</summary>
    public static void MakeDailyRewardDue(this GameDriver game)
    {
        game.Get<ProgressManager>().SaveDailyDate(DateTime.MinValue);
        game.Advance(seconds: 1);
    }

    /// <summary>Holiday events are only for players who have sent a smile.</summary>
    public static void HaveSmiled(this GameDriver game) =>
        game.Get<ProgressManager>().GetTrophiesProgress().First(static trophy => trophy.Id == nameof(Trophy.trophy_smiles)).CurrentProgress = 1;

    /// <summary>Joins the holiday event that runs now.</summary>
    public static void JoinHolidayEvent(this GameDriver game)
    {
        game.HaveSmiled();
        game.Get<ProgressManager>().PlayEvent();
    }

    /// <summary>In the menu, with the daily reward open.</summary>
    /// <param name="day">Daily rewards collected so far.</param>
    public static GameDriver Start(GameOptions? options = null, int day = 0, Genders gender = Genders.Male, Genders prefers = Genders.Female)
    {
        var game = MenuPlayer.Start(options, gender, prefers);
        game.Get<ProgressManager>().PlayerProgressData.DailyCurrentDay = day;
        game.MakeDailyRewardDue();
        return game;
    }
}
