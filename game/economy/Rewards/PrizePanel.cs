namespace Kestrune.Views;

/// <summary>The balances that prizes fly to. They slide in from the right when they are needed.</summary>
public sealed class PrizePanel : Column
{
    private const float Hidden = Stage.CanvasWidth;
    private const int PillsInRow = 4;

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

    /// <param name="balances">By the name of their picture, from before the grant.</param>
    public void InitScore(IReadOnlyDictionary<string, int> balances)
    {
        Clear();
        _scores.Clear();
        foreach (var (sprite, balance) in balances)
            _scores[sprite] = new BalancePill { Currency = sprite, Amount = $"{balance}", HasPlus = false };
        foreach (var pills in _scores.Values.Chunk(PillsInRow))
            Add(new Row { Spacing = Spacing, Children = pills });
    }

    public Tween Move() => this.MoveXTo(0, Motion.Panel).Ease(Easing.OutQuint);

    public Node? Target(string sprite) => _scores.GetValueOrDefault(sprite)?.Target;

    public Tween CountTo(string sprite, int balance) => _scores[sprite].AmountLabel.CountTo(balance, Motion.Count);
}
