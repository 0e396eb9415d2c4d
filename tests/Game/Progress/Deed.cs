using System.Text.Json;

namespace Kestrune.Tests.Progress;

/// <summary>
/// Something that was played, marked in the save. The marks travel with the save from device to device. They stand where the game keeps the fields of a
/// later version, which do not count when it compares two saves.
/// </summary>
internal sealed record Deed(int Number, string What, string Device, DateTimeOffset Time)
{
    public const string DaysReward = "day's reward";

    private const string Field = "Deeds";

    /// <summary>Each gain and each spending adds a mark in its own frame, so that no kill can separate the two.</summary>
    public static void MarkIn(GameDriver game, Func<string, Deed> create)
    {
        var progress = game.Get<ProgressManager>();
        progress.OnCurrencyEarnedEvent += movement =>
        {
            if (movement.Placement != ResourceTargetPlacement.wheel_energy_timer)
                Add($"+{movement.Value} {movement.ResourceId}");
        };
        progress.OnCurrencySpendEvent += movement => Add($"-{movement.Value} {movement.ResourceId}");
        progress.ProfileUnlockEvent += profile => Add(profile.ProfileName);
        progress.DailyRewardReceived += () => Add(DaysReward);

        void Add(string what)
        {
            var record = progress.PlayerProgressData;
            record.SavedByNewerVersion ??= [];
            record.SavedByNewerVersion[Field] = JsonSerializer.SerializeToElement<List<Deed>>([.. FindIn(game), create(what)]);
        }
    }

    public static List<Deed> FindIn(GameDriver game) =>
        game.Get<ProgressManager>().PlayerProgressData.SavedByNewerVersion?.TryGetValue(Field, out var deeds) == true ? deeds.Deserialize<List<Deed>>()! : [];

    /// <param name="path">The account's save in the cloud.</param>
    public static List<Deed> FindInCloud(string path)
    {
        using var save = JsonDocument.Parse(File.ReadAllText(path));
        return save.RootElement.GetProperty("m_playerProgressData").TryGetProperty(Field, out var deeds) ? deeds.Deserialize<List<Deed>>()! : [];
    }

    public override string ToString() => $"{Number} {What} ({Device})";
}
