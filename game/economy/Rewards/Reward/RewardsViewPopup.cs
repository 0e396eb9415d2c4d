namespace Kestrune.Views.Popups;

/// <summary>Shows the new player's gift or the offerwall's coins, with a title and a text.</summary>
public sealed class RewardsViewPopup : CelebrationViewPopup
{
    private const float HalfDisc = 60;

    private readonly Picture _rewardImage;
    private readonly Label _titleText;
    private readonly Label _contentText;

    public RewardsViewPopup()
    {
        // The popup that opens it stays open below.
        hidePreviosWindow = false;
        Children = WithPartyBackground(Paper);
        Paper.Anchor = Anchor.Center;
        Paper.Margin = new(0, HalfDisc, 0, 0);
        Paper.Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center, Padding = new(Sizes.PopupMargin, HalfDisc + 16, Sizes.PopupMargin, Sizes.PopupMargin),
                Children =
                [
                    _titleText = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center, Margin = new(0, 0, 0, 8) },
                    _contentText = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Margin = new(0, 0, 0, 20) },
                    Rewards,
                    Buttons,
                ],
            },
            Hero = new HeroDisc(2 * HalfDisc, _rewardImage = HeroDisc.PictureOf("GiftsReward")),
        ];
        Buttons.Margin = new(0, 24, 0, 0);
    }

    protected override Node Hero { get; }

    /// <summary>A reward as rich text, for places without room for its tile. Empty unless it is coins or gifts.</summary>
    public static string GetRewardString(CurrencyPrice reward) =>
        reward.CurrentCurrency is Currency.Coins or Currency.Gifts ? $"{RichText.Sprite(reward.CurrentCurrency.ToString())} {reward.Price}" : "";

    public void Init(IReadOnlyList<CurrencyPrice> rewards)
    {
        Rewards.PrepareRewards(rewards);
        if (rewards.All(static reward => reward.CurrentCurrency == Currency.Coins))
            _rewardImage.SpriteId = "CoinsReward";
    }

    public void Init(Currency currency, int amount) => Init([new(currency, amount)]);

    public void SetTitleText(string text) => SetText(_titleText, text);

    public void SetContentText(string text) => SetText(_contentText, text);

    /// <summary>Removes the collect button.</summary>
    public void EndChoice() => Buttons.PopOut();

    /// <summary>Flies one reward to the balance in the header.</summary>
    public Tween FlyTo(int prize, Node balance, Container flights) => Rewards.Tiles[prize].FlyTo(balance, flights);

    private static void SetText(Label label, string text)
    {
        label.Text = text;
        label.Active = text.Length > 0;
    }
}
