using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Manager;

/// <summary>Rebuilds the tables of levels, trophies and league rewards. What cannot be read changes nothing.</summary>
/// <param name="folder">Where the tables lie.</param>
public sealed class SettingsDataTools(string folder)
{
    private const int FirstExperience = 150;
    private const int MoreExperience = 10;
    private const int CoinsForEnergy = 10;
    private const int GiftsForEnergy = 5;

    private static readonly JsonNodeOptions AnyCase = new() { PropertyNameCaseInsensitive = true };

    public void LoadLevels(string json)
    {
        var levels = ReadList(json, DataJson.Default.ListLevelUpRewardsData);
        Edit<LevelUpRewardsList>(table => table["LevelUpRewardsData"] = levels);
    }

    public void UpdateLevelsRewards() => Edit<LevelUpRewardsList>(static table =>
    {
        foreach (var (index, level) in table["LevelUpRewardsData"]!.AsArray().Index())
        {
            level!["Experience"] = FirstExperience + (MoreExperience * index);
            (level["Rewards"]!["Coins"], level["Rewards"]!["Presents"]) = (int)level["Level"]! switch
            {
                // It pays for all levels above the listed ones.
                LevelUpRewardsData.CatchAllLevel => (15, 25),
                <= 9 => (5, 10),
                <= 18 => (8, 15),
                <= 28 => (10, 20),
                <= 40 => (12, 25),
                _ => (15, 25),
            };
        }
    });

    public void LoadTrophies(string json)
    {
        var trophies = ReadList(json, DataJson.Default.ListTrophyData);
        Edit<TrophyList>(table => table["Trophies"] = trophies);
    }

    /// <summary>Coins or gifts, by chance, where a trophy pays energy.</summary>
    public void UpdateTrophyRewards(Random random) => Edit<TrophyList>(table =>
    {
        var rewards = table["Trophies"]!.AsArray().SelectMany(static trophy => trophy!["rewards"]!.AsArray().Concat(trophy["ads_rewards"]!.AsArray()));
        foreach (var reward in rewards.Where(static reward => (string?)reward!["Currency"] == nameof(Currency.Energy)))
        {
            var isCoins = random.Next(2) == 0;
            reward!["Currency"] = (isCoins ? Currency.Coins : Currency.Gifts).ToString();
            reward["Price"] = (int)reward["Price"]! * (isCoins ? CoinsForEnergy : GiftsForEnergy);
        }
    });

    /// <summary>The league pays no gifts.</summary>
    public void CopyDailyRewards() => Edit<LeagueData>(static table =>
    {
        foreach (var place in table["Rewards"]!.AsArray().SelectMany(static league => league!["RewardItems"]!.AsArray()))
            place!["Reward"]!["Presents"] = 0;
    });

    private void Edit<TTable>(Action<JsonNode> change)
    {
        var file = Path.Combine(folder, typeof(TTable).Name + ".json");
        var table = JsonNode.Parse(File.ReadAllText(file), AnyCase)!;
        change(table);
        File.WriteAllText(file, TableText.Write(table) + "\n");
    }

    private static JsonNode ReadList<T>(string json, JsonTypeInfo<List<T>> type) =>
        JsonSerializer.Deserialize(json, type) is not null ? JsonNode.Parse(json, AnyCase)! : throw new JsonException("There is no list in the file.");
}
