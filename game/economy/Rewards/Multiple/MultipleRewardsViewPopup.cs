/*
 * Lays out a sheet with a title, the reward tiles and the buttons, and a picture disc that
 * overlaps its top edge. PrepareRewards fills the tiles and picks the picture, and is meant to run
 * before the popup is shown. Collecting and closing are left to CelebrationViewPopup.
 */
namespace Kestrune.Views.Popups;

/// <summary>Shows several rewards with one collect button.</summary>
public sealed class MultipleRewardsViewPopup : CelebrationViewPopup
{
    /// <summary>
    /// Half of the disc's diameter. The same value is the sheet's top margin and part of its inner
    /// padding, 60 + 16 = 76, so that the title starts below the disc. Change them together.
    /// </summary>
    private const float HalfDisc = 60;
    private const double TitleSeconds = 0.5;

    private readonly Label _titleText;
    private readonly Picture _rewardImage;

    public MultipleRewardsViewPopup()
    {
        Children = WithPartyBackground(Paper);
        Paper.Anchor = Anchor.Center;
        Paper.Margin = new(0, HalfDisc, 0, 0);
        Paper.Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center, Padding = new(Sizes.PopupMargin, HalfDisc + 16, Sizes.PopupMargin, Sizes.PopupMargin), Spacing = 20,
                Children =
                [
                    _titleText = new Label { Text = Localization.Get("loc_multiple_rewards_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                    Rewards,
                    Buttons,
                ],
            },
            Hero = new HeroDisc(2 * HalfDisc, _rewardImage = HeroDisc.PictureOf("TicketsReward")),
        ];
    }

    protected override Node Hero { get; }

    public void PrepareRewards(IReadOnlyList<CurrencyPrice> rewards)
    {
        // The first reward chooses the picture by name: Coins gives "CoinsReward". An empty list
        // keeps the tickets picture from the constructor.
        if (rewards.Count > 0)
            _rewardImage.SpriteId = $"{rewards[0].CurrentCurrency}Reward";
        Rewards.PrepareRewards(rewards);
    }

    /// <summary>Replaces the default title, with a fade.</summary>
    public void SetTitle(string title)
    {
        _titleText.Text = title;
        // Hidden at once, so the new text is not seen at full strength before it fades in.
        _titleText.Alpha = 0;
        _ = _titleText.FadeTo(1, TitleSeconds);
    }
}
