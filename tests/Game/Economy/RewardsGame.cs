using Kestrune.Views.Popups;

namespace Kestrune.Tests.Economy;

/// <summary>A fixture for winning, collecting and abandoning rewards.</summary>
internal sealed class RewardsGame : IDisposable
{
    public RewardsGame(string adverts = "ready", int seed = 0)
    {
        Game = GameDriver.Start(new GameOptions { Adverts = adverts, Seed = seed });
        Game.Advance(0.5);
    }

    public GameDriver Game { get; }

    public ProgressManager Progress => Game.Get<ProgressManager>();

    /// <summary>Coins, gifts, and photo gifts of all kinds.</summary>
    public (int Coins, int Gifts, int PhotoGifts) Balances =>
        (Progress.CoinsCount, Progress.GiftsCount, Progress.PlayerProgressData.PhotoGifts.Sum(static gifts => gifts.Count));

    public void Fire<TSignal>(TSignal signal) => Game.Get<SignalBus>().Fire(signal);

    /// <summary>Adds experience until this many levels have been gained.</summary>
    public void GainLevels(int count)
    {
        for (var i = 0; i < count; i++)
            Progress.AddExperience(Progress.PlayerNextLevelProgressExp, ExperienceSource.Wheel, delayed: false);
    }

    public void WaitFor(string popup) => Game.WaitUntil(() => Game.Popups.Contains(popup));

    /// <summary>Collects reward popups until no more appear. Returns what was collected, in order.</summary>
    public List<string> CollectAll()
    {
        var collected = new List<string>();
        for (var quiet = 0; quiet < 60; quiet++)
        {
            if (Game.Popups.Count > 0)
            {
                collected.Add(Game.Popups[^1]);
                Game.Tap("Collect");
                Game.WaitUntil(() => Game.Popups.Count == 0);
                quiet = 0;
            }

            Game.Advance(0.1);
        }

        return collected;
    }

    /// <summary>Opens another popup, which replaces the current one.</summary>
    public void PushAway()
    {
        _ = Game.Get<PopupManager>().GetView<IntruderViewPopup>();
        Game.Get<PopupManager>().GetCurrentPopupView()!.Close();
    }

    /// <summary>Kills and restarts the game. Everything up to the last frame is saved.</summary>
    public void Crash()
    {
        Game.Advance(0.05);
        Game.Kill();
        Game.Restart();
        Game.Advance(0.5);
    }

    public void Dispose() => Game.Dispose();

    private sealed class IntruderViewPopup : BasePopupView;
}
