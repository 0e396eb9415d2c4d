using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Kestrune.Manager;

/// <summary>Rebuilds the tables of levels, trophies and league rewards. Unreadable input leaves them unchanged.</summary>
/// <param name="folder">The folder of the tables.</param>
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

    public void UpdateLevelsRewards() => Change(DataJson.Default.LevelUpRewardsList, static table =>
    {
        foreach (var (index, level) in table.LevelUpRewardsData.Index())
        {
            level.Experience = FirstExperience + (MoreExperience * index);
            (level.Rewards.Coins, level.Rewards.Presents) = level.Level switch
            {
                // The catch-all entry applies to every level above the listed ones.
                LevelUpRewardsData.CatchAllLevel => (15, 25),
                <= 9 => (5, 10),
                <= 18 => (8, 15),
                <= 28 => (10, 20),
                <= 40 => (12, 25),
                _ => (15, 25),
            };
        }
    });

    public void SwapRewards() => Change(DataJson.Default.LevelUpRewardsList, static table => table.SwapRewards());

    public void RemovePresents() => Change(DataJson.Default.LevelUpRewardsList, static table => table.RemovePresents());

    public void LoadTrophies(string json)
    {
        var trophies = ReadList(json, DataJson.Default.ListTrophyData);
        Edit<TrophyList>(table => table["Trophies"] = trophies);
    }

    /// <summary>Replaces each energy reward of a trophy with coins or gifts, chosen at random.</summary>
    public void UpdateTrophyRewards(Random random) => Change(DataJson.Default.TrophyList, table =>
    {
        foreach (var reward in table.RewardsIn(Currency.Energy))
        {
            var (currency, rate) = random.Next(2) == 0 ? (Currency.Coins, CoinsForEnergy) : (Currency.Gifts, GiftsForEnergy);
            (reward.CurrentCurrency, reward.Price) = (currency, reward.Price * rate);
        }
    });

    public void ChangeGiftsRewards() => Change(DataJson.Default.TrophyList, static table => table.ChangeGiftsRewards());

    /// <summary>Despite its name, it takes the gifts out of the league's rewards.</summary>
    public void CopyDailyRewards() => Change(DataJson.Default.LeagueData, static table => table.RemovePresents());

    public void ConvertDecks() => Change(DataJson.Default.TutorialDecks, static table => table.Convert());

    /// <summary>Writes only the values that the change has touched, so that the file does not fill up with defaults.</summary>
    private void Change<TTable>(JsonTypeInfo<TTable> type, Action<TTable> change) => Edit<TTable>(authored =>
    {
        var table = authored.Deserialize(type)!;
        var before = JsonSerializer.SerializeToNode(table, type);
        change(table);
        Patch(authored, before, JsonSerializer.SerializeToNode(table, type));
    });

    /// <summary>Applies the differences between two versions of a node. False if the node has to be replaced whole.</summary>
    private static bool Patch(JsonNode? authored, JsonNode? before, JsonNode? after)
    {
        switch (authored, before, after)
        {
            case var _ when JsonNode.DeepEquals(before, after):
                return true;

            case (JsonObject target, JsonObject old, JsonObject changed):
                foreach (var (name, value) in changed)
                {
                    if (!Patch(target[name], old[name], value))
                        target[name] = value?.DeepClone();
                }

                return true;

            case (JsonArray target, JsonArray old, JsonArray changed) when old.Count == changed.Count:
                return changed.Index().All(item => Patch(target[item.Index], old[item.Index], item.Item));

            default:
                return false;
        }
    }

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
