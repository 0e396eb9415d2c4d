/*
 * Lays out reward tiles in centred rows and animates them. PrepareRewards rebuilds the tiles at
 * scale zero, so they can't be seen until ShowRewardsAnimation pops them in. Multiply and the
 * flights of the popups work on the same tiles afterwards.
 */
namespace Kestrune.Views;

/// <summary>Reward tiles in rows of similar length.</summary>
public sealed class RewardsShelf : Column
{
    private const float Room = Sizes.PopupWidth - (2 * Sizes.PopupMargin);
    private const float Gap = 8;
    private const float WidestTile = 84;

    private readonly List<BaseRewardView> _baseRewardViews = [];

    public RewardsShelf()
    {
        Align = Align.Center;
        Spacing = Gap;
    }

    /// <summary>
    /// In the order of the rewards, so a reward's index is also its tile's index.
    /// RewardsViewPopup.FlyTo depends on that.
    /// </summary>
    public IReadOnlyList<BaseRewardView> Tiles => _baseRewardViews;

    public void PrepareRewards(IReadOnlyList<CurrencyPrice> rewards)
    {
        Clear();
        _baseRewardViews.Clear();
        // Up to 4 rewards share one row, 5 or 6 go in threes and more go in fours: 5 gives 3 + 2,
        // and 7 gives 4 + 3. The minimum of 1 keeps an empty list from dividing by zero below and
        // from a chunk size of 0, which throws.
        var columns = rewards.Count is <= 4 ? Math.Max(1, rewards.Count) : rewards.Count <= 6 ? 3 : 4;
        // Four columns have three gaps, so 24 is taken off the room before it is divided by 4.
        // WidestTile caps the result when there are few tiles.
        var width = Math.Min(WidestTile, (Room - (Gap * (columns - 1))) / columns);
        var height = rewards.Count <= 3 ? 96 : 76;
        _baseRewardViews.AddRange(rewards.Select(reward => new BaseRewardView(reward, new(width, height)) { Scale = Vector2.Zero }));
        foreach (var row in _baseRewardViews.Chunk(columns))
            Add(new Row { Spacing = columns <= 3 ? 12 : Gap, Children = row });
    }

    /// <summary>Counts the tiles of the chosen currencies up to their multiple.</summary>
    public void Multiply(int factor, Func<Currency, bool> isMeant)
    {
        // Multiplies the original price, not the number shown, so repeating the call doesn't
        // compound: a price of 50 with factor 2 goes to 100 both times.
        foreach (var tile in _baseRewardViews.Where(tile => isMeant(tile.CurrencyPriceData.CurrentCurrency)))
            _ = tile.CountTo(tile.CurrencyPriceData.Price * factor);
    }

    /// <summary>Pops the tiles in one after the other.</summary>
    public Tween ShowRewardsAnimation()
    {
        var steps = this.Sequence();
        for (var i = 0; i < _baseRewardViews.Count; i++)
        {
            var tile = _baseRewardViews[i];
            // The last tile gets a different wait, so the sequence ends Motion.Prize after that
            // tile has started.
            steps.Do(() => tile.PlayAnimation()).Wait(i < _baseRewardViews.Count - 1 ? Motion.PrizesApart : Motion.Prize);
        }

        return steps.Play();
    }
}
