/*
 * Lays out a currency sprite, an amount and a plus sign in a row on a white pill. The pill itself
 * is the button, and the plus is only a picture on it. The owner sets Currency and Amount, and can
 * animate the amount through AmountLabel or send rewards to Target.
 */
namespace Kestrune;

/// <summary>Shows the balance of one currency, with a plus button for the shop.</summary>
public sealed class BalancePill : Button
{
    /// <summary>
    /// A label, not an image, because the currency's picture is an inline sprite within text.
    /// </summary>
    private readonly Label _icon;
    private readonly Label _amount;
    private readonly Box _plus;

    public BalancePill()
    {
        Height = 36;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Card },
            new Row
            {
                Height = Length.Fill, Align = Align.Center, Spacing = 6, Padding = new(7, 0, 4, 0),
                Children =
                [
                    _icon = new Label { Style = TextStyle.Number with { Size = 18.5f }, MaxLines = 1 },
                    _amount = new Label { Style = TextStyle.Number, MaxLines = 1, Margin = new(0, 0, 2, 0) },
                    _plus = new Box
                    {
                        Width = 28, Height = 28, Color = Colors.Rose, Corners = Corners.Round,
                        Children = [new Icon(Icons.Plus) { Color = SKColors.White, Width = 14, Height = 14, Anchor = Anchor.Center }],
                    },
                ],
            },
        ];
    }

    /// <summary>The name of the currency's inline sprite.</summary>
    public string Currency
    {
        set => _icon.Text = RichText.Sprite(value);
    }

    /// <summary>
    /// Ready-made text: grouping or shortening of large numbers is up to the caller.
    /// </summary>
    public string Amount
    {
        get => _amount.Text;
        set => _amount.Text = value;
    }

    public bool HasPlus
    {
        get => _plus.Active;
        set
        {
            _plus.Active = value;
            // Without the plus the amount comes last and needs more room at the rounded end: its
            // margin of 8 and the row's padding of 4 give 12 units. The constructor's margin of 2
            // matches a visible plus, so HasPlus need not be set for that case.
            _amount.Margin = new(0, 0, value ? 2 : 8, 0);
        }
    }

    /// <summary>The target of flying rewards.</summary>
    public Node Target => _icon;

    /// <summary>Exposed for count-up animations.</summary>
    public Label AmountLabel => _amount;
}
