/*
 * Builds a tappable card that shows a currency's icon, amount and caption over a plain Card as
 * background. The constructor makes the whole tree once and keeps the amount's label, which the
 * Amount setter rewrites. Taps go to whoever subscribes to the inherited ClickEvent.
 */
namespace Kestrune.Views;

/// <summary>The player's balance of one currency. A tap opens the shop.</summary>
internal sealed class BalanceCard : Button
{
    private readonly Label _amount;

    /// <summary>
    /// The enum's own name picks the texts and the picture: Currency.Coins gives the name "Coins
    /// balance", the sprite "Coins" and the key loc_balance_Coins.
    /// </summary>
    public BalanceCard(Currency currency)
    {
        Name = $"{currency} balance";
        Width = Length.Fill;
        Height = 72;
        Children =
        [
            new Card { Width = Length.Fill, Height = Length.Fill },
            new Row
            {
                Width = Length.Fill, Height = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(16, 0),
                Children =
                [
                    new Image { Sprite = InlineSprites.Find(currency.ToString()), Width = 36, Height = 36 },
                    new Column
                    {
                        Width = Length.Fill,
                        Children =
                        [
                            _amount = new Label { Style = TextStyle.Title, MaxLines = 1 },
                            new Label { Text = Localization.Get($"loc_balance_{currency}"), Style = TextStyle.Tiny.In(Colors.InkSoft), MaxLines = 1 },
                        ],
                    },
                ],
            },
        ];
    }

    public int Amount
    {
        set => _amount.Text = $"{value}";
    }
}
