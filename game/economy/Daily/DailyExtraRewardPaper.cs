/*
 * Shows a title, an explanation and an amount of coins under a round picture, with a collect
 * button and a cross. Both buttons raise the same event, so a subscriber can't tell them apart.
 * The paper neither grants the coins nor closes itself, and its amount stays blank until SetAmount
 * is called.
 */
namespace Kestrune.Views;

/// <summary>The final reward of a special week whose character is already matched: coins instead.</summary>
internal sealed class DailyExtraRewardPaper : PopupPaper
{
    private const float HalfDisc = 60;

    private readonly Label _extraRewardAmount;

    public event Action? CloseButtonTapEvent;

    public DailyExtraRewardPaper()
    {
        var collect = new RoseButton { Text = Localization.Get("loc_daily_extra_button"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var cross = RoundButton.Cross();
        Anchor = Anchor.Center;
        Children =
        [
            new Column
            {
                // The top padding follows the disc: half its width of 120 plus 16 gives 76, so
                // resizing the disc moves the title as well.
                Width = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(Sizes.PopupMargin, HalfDisc + 16, Sizes.PopupMargin, Sizes.PopupMargin + 4),
                Children =
                [
                    new Label { Text = Localization.Get("loc_daily_extra_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                    new Label { Text = Localization.Get("loc_daily_extra_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                    _extraRewardAmount = new Label { Style = TextStyle.Hero, Margin = new(0, 8, 0, 0) },
                    collect,
                ],
            },
            new HeroDisc(2 * HalfDisc, HeroDisc.PictureOf("CoinsReward")),
            cross,
        ];
        collect.ClickEvent += () => CloseButtonTapEvent?.Invoke();
        cross.ClickEvent += () => CloseButtonTapEvent?.Invoke();
    }

    /// <summary>
    /// Takes text that is ready to show and only puts the coin sprite before it.
    /// </summary>
    public void SetAmount(string amount) => _extraRewardAmount.Text = $"{RichText.Sprite("Coins")} {amount}";
}
