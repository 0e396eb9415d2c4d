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
    private const int CoinsForGift = 10;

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

    /// <summary>What levels paid in coins they pay in gifts, and the other way round.</summary>
    public void SwapRewards() => EditLevelRewards(static rewards => (rewards["Coins"], rewards["Presents"]) = ((int?)rewards["Presents"] ?? 0, (int?)rewards["Coins"] ?? 0));

    /// <summary>Levels pay no gifts.</summary>
    public void RemovePresents() => EditLevelRewards(static rewards => rewards["Presents"] = 0);

    public void LoadTrophies(string json)
    {
        var trophies = ReadList(json, DataJson.Default.ListTrophyData);
        Edit<TrophyList>(table => table["Trophies"] = trophies);
    }

    /// <summary>Coins or gifts, by chance, where a trophy pays energy.</summary>
    public void UpdateTrophyRewards(Random random) => ExchangeTrophyRewards(
        Currency.Energy, () => random.Next(2) == 0 ? (Currency.Coins, CoinsForEnergy) : (Currency.Gifts, GiftsForEnergy));

    /// <summary>Coins where a trophy pays gifts.</summary>
    public void ChangeGiftsRewards() => ExchangeTrophyRewards(Currency.Gifts, static () => (Currency.Coins, CoinsForGift));

    /// <summary>The league pays no gifts.</summary>
    public void CopyDailyRewards() => Edit<LeagueData>(static table =>
    {
        foreach (var place in table["Rewards"]!.AsArray().SelectMany(static league => league!["RewardItems"]!.AsArray()))
            place!["Reward"]!["Presents"] = 0;
    });

    /// <summary>See <see cref="TutorialDecks.Convert"/>.</summary>
    public void ConvertDecks() => Edit<TutorialDecks>(static table =>
    {
        var decks = table.Deserialize(DataJson.Default.TutorialDecks)!;
        decks.Convert();
        table["MalePopularityUidList"] = JsonSerializer.SerializeToNode(decks.MalePopularityUidList, DataJson.Default.ListString);
        table["FemalePopularityUidList"] = JsonSerializer.SerializeToNode(decks.FemalePopularityUidList, DataJson.Default.ListString);
    });

    private void EditLevelRewards(Action<JsonNode> change) => Edit<LevelUpRewardsList>(table =>
    {
        foreach (var level in table["LevelUpRewardsData"]!.AsArray())
            change(level!["Rewards"]!);
    });

    private void ExchangeTrophyRewards(Currency currency, Func<(Currency Currency, int Rate)> draw) => Edit<TrophyList>(table =>
    {
        var rewards = table["Trophies"]!.AsArray().SelectMany(static trophy => trophy!["rewards"]!.AsArray().Concat(trophy["ads_rewards"]!.AsArray()));
        foreach (var reward in rewards.Where(reward => (string?)reward!["Currency"] == currency.ToString()))
        {
            var (other, rate) = draw();
            reward!["Currency"] = other.ToString();
            reward["Price"] = (int)reward["Price"]! * rate;
        }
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
