/*
 * Starts a game, initialises its adverts and notes the balances, so that tests can ask Gained for
 * the difference. Progress is looked up at each use and so stays valid after a restart. Open may
 * be called repeatedly and waits two seconds for the shop.
 */
namespace Kestrune.Tests.Economy;

/// <summary>A fixture with a player in the shop.</summary>
internal sealed class ShopGame : IDisposable
{
    private readonly (int Coins, int Gifts) _before;

    public ShopGame(GameOptions? options = null)
    {
        Game = GameDriver.Start(options);
        Game.Advance(0.5);
        Game.Get<IAdsController>().Initialize();
        _before = (Progress.CoinsCount, Progress.GiftsCount);
    }

    public GameDriver Game { get; }

    public ProgressManager Progress => Game.Get<ProgressManager>();

    /// <summary>The change of the balances since the start.</summary>
    public (int Coins, int Gifts) Gained => (Progress.CoinsCount - _before.Coins, Progress.GiftsCount - _before.Gifts);

    public void Open(ShowShopPopupSignal? signal = null)
    {
        Game.Get<SignalBus>().Fire(signal ?? new());
        Game.Advance(2);
    }

    public void Dispose() => Game.Dispose();
}
