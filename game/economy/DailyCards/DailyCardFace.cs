namespace Kestrune.Views;

/// <summary>The white side of a card, with the reward's picture and amount.</summary>
internal sealed class DailyCardFace : Box
{
    private static readonly Gradient Paper = Gradient.Down(Colors.Paper, Colors.GoldTint);

    public DailyCardFace(float pictureSize)
    {
        Width = Height = Length.Fill;
        (Gradient, Corners, Border) = (Paper, Sizes.CardCorner, new(Colors.Gold, 4));
        RewardImage = new Picture { Width = pictureSize, Height = pictureSize };
        Children = [new Column { Anchor = Anchor.Center, Align = Align.Center, Spacing = 4, Children = [RewardImage, Amount] }];
    }

    public Picture RewardImage { get; }

    public Label Amount { get; } = new() { Style = TextStyle.Hero, MaxLines = 1 };

    /// <summary>Only coins, gifts and experience have a picture.</summary>
    public void Show(CurrencyPrice reward)
    {
        Amount.Text = $"{reward.Price}";
        RewardImage.SpriteId = reward.CurrentCurrency is Currency.Coins or Currency.Gifts or Currency.Exp ? $"Daily{reward.CurrentCurrency}Reward" : "";
    }
}
