/*
 * Arranges the prize, its texts and the buttons on a paper with a cup standing over its top edge.
 * Paper, Rewards and Buttons come from the base class. RewardsPopupController calls InitPopup
 * first and UpdateReward after it if the prize is doubled.
 */
namespace Kestrune.Views.Popups;

/// <summary>The prize of a league week, under a cup.</summary>
public sealed class RewardViewPopup : CelebrationViewPopup
{
    private const float CupSide = 144;
    /// <summary>
    /// Of the cup's 144, 88 stand above the paper and 56 lie on it. The column's top padding is 144
    /// - 88 + 16 = 72, so the title starts 16 below the cup.
    /// </summary>
    private const float CupOverPaper = 88;

    public RewardViewPopup()
    {
        Children = WithPartyBackground(Paper);
        Paper.Anchor = Anchor.Center;
        Paper.Margin = new(0, CupOverPaper, 0, 0);
        Rewards.Margin = new(0, 16, 0, 20);
        Paper.Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center, Spacing = 4, Padding = new(Sizes.PopupMargin, CupSide - CupOverPaper + 16, Sizes.PopupMargin, Sizes.PopupMargin),
                Children =
                [
                    new Label { Text = Localization.Get("loc_league_prize_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                    new Label { Text = Localization.Get("loc_league_prize_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                    Rewards,
                    Buttons,
                ],
            },
            Hero = new Picture { SpriteId = "cup", Width = CupSide, Height = CupSide, Anchor = Anchor.Top, Margin = new(0, -CupOverPaper, 0, 0), TakesTaps = false },
        ];
    }

    protected override Node Hero { get; }

    protected override SKColor? RayColor => PartyBackground.RosyRays;

    public void InitPopup(IReadOnlyList<CurrencyPrice> prizes) => Rewards.PrepareRewards(prizes);

    /// <summary>
    /// The predicate accepts each prize, so coins and gifts are both multiplied. Only the display
    /// changes here; the controller works out the amount paid.
    /// </summary>
    public void UpdateReward(int factor) => Rewards.Multiply(factor, static _ => true);
}
