namespace Kestrune.Views;

/// <summary>The balances that rewards fly to. They slide in from the right on collect.</summary>
public sealed class PrizePanel : Column
{
    private const float Hidden = Stage.CanvasWidth;

    /// <summary>Four balances of up to four digits fill the width.</summary>
    private const int PillsInRow = 4;
    private const int LargeBalance = 10_000;
    private const int LargePillsInRow = 3;
    private const double LookSeconds = 0.5;

    /// <summary>The slide has brought the balances into view by then, so the flights can start.</summary>
    private const double InViewSeconds = 0.25;

    private readonly Dictionary<string, BalancePill> _scores = [];

    public PrizePanel()
    {
        Spacing = 6;
        Align = Align.End;
        Anchor = Anchor.TopRight;
        Margin = new(Sizes.PageMargin, Sizes.HeaderTop);
        Position = new(Hidden, 0);
        TakesTaps = false;
    }

    /// <summary>Flies the rewards to their balances, which count up. A reward without a balance only gets a check mark.</summary>
    /// <param name="flights">The layer that holds the flying pictures.</param>
    /// <param name="before">The balances by sprite name.</param>
    public async Task<bool> CollectRewards(
        IReadOnlyList<BaseRewardView> tiles,
        Container flights,
        IReadOnlyDictionary<string, int> before,
        IReadOnlyDictionary<string, int> after)
    {
        InitScorePanel(before, hasLarge: after.Values.Any(static balance => balance >= LargeBalance));
        _ = Move();
        if (before.Count > 0 && !await Stage!.Frames.Delay(InViewSeconds, Lifetime.Token))
            return false;

        var arrivals = new List<Task<bool>>();
        foreach (var tile in tiles)
        {
            var sprite = tile.CurrencyPriceData.SpriteName;
            if (_scores.TryGetValue(sprite, out var score))
                arrivals.Add(Fly(tile, score, flights, after[sprite]));
            else
                tile.TickOff();
            if (!await Stage!.Frames.Delay(Motion.PrizesApart, Lifetime.Token))
                return false;
        }

        await Task.WhenAll(arrivals);
        return !Disposed && await Stage!.Frames.Delay(LookSeconds, Lifetime.Token);
    }

    public Tween Leave() => this.MoveXTo(Hidden, Motion.Panel).Ease(Easing.OutQuint);

    private void InitScorePanel(IReadOnlyDictionary<string, int> balances, bool hasLarge)
    {
        Clear();
        _scores.Clear();
        foreach (var (sprite, balance) in balances)
            _scores[sprite] = new BalancePill { Currency = sprite, Amount = $"{balance}", HasPlus = false };
        foreach (var pills in _scores.Values.Chunk(hasLarge ? LargePillsInRow : PillsInRow))
            Add(new Row { Spacing = Spacing, Children = pills });
    }

    private Tween Move() => this.MoveXTo(0, Motion.Panel).Ease(Easing.OutQuint);

    private static async Task<bool> Fly(BaseRewardView tile, BalancePill score, Container flights, int balance) =>
        await tile.FlyTo(score.Target, flights) && await score.AmountLabel.CountTo(balance, Motion.Count);
}
