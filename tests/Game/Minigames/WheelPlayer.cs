using System.Text.Json;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Minigames;

/// <summary>Moves of a player at the wheel and the totem.</summary>
internal static class WheelPlayer
{
    extension(GameDriver game)
    {
        public ProgressManager Wallet => game.Get<ProgressManager>();

        public void OpenWheel()
        {
            game.Tap("Wheel");
            game.Advance(1.1);
        }

        /// <summary>Decides the sectors of the next spins.</summary>
        public void Script(params int[] sectors) => game.Get<WheelRewardsData>().RewardsOrder = [.. new int[game.Wallet.SpinsCount], .. sectors];

        public void Crash()
        {
            game.Advance(0.05);
            game.Kill();
            game.Restart();
            MenuPlayer.EnterMenu(game);
        }

        /// <summary>The logged movements with this placement, as "Coins +5".</summary>
        public List<string> Movements(ResourceTargetPlacement placement) =>
        [
            .. from line in game.Events
               where line.Contains("bq_resource_movement") && line.Contains($"\"{placement}\"")
               let values = JsonElement.Parse(line).GetProperty("parameters")
               select $"{values.GetProperty("item_id").GetString()} {(values.GetProperty("direction").GetString() == "income" ? '+' : '-')}{values.GetProperty("value")}",
        ];
    }
}
