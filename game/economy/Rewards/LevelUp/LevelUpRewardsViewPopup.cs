/*
 * Builds the level-up popup around the player's avatar and reuses the reward tiles, buttons and
 * collect flow of CelebrationViewPopup. The caller supplies the avatar, the old level and the
 * rewards through SetAvatar, UpdateStatus and InitPopup. Initialize then grows the title and
 * avatar from nothing, and ShowContent starts the ring, whose end makes the title punch.
 * UpdateStatus has to run before ShowContent, because the ring animation takes its target level
 * from the field that UpdateStatus sets.
 */
namespace Kestrune.Views.Popups;

/// <summary>Celebrates a new level: the ring fills, then the number changes.</summary>
public sealed class LevelUpRewardsViewPopup : CelebrationViewPopup
{
    private const float AvatarSize = 148;
    /// <summary>
    /// The window height at which the content has its full size. A height of 435 gives a scale of
    /// 435 / 580 = 0.75, and anything from 580 up stays at 1.
    /// </summary>
    private const float ContentHeight = 580;
    private const double StartSeconds = 0.8;

    private readonly Column _content;
    private readonly PlayerAvatarView _playerAvatarView;
    private readonly Label _title;
    /// <summary>
    /// Stays 0 until UpdateStatus runs, and is read when the ring animation starts.
    /// </summary>
    private int _nextLevel;

    public LevelUpRewardsViewPopup()
    {
        Children = WithPartyBackground(_content = new Column
        {
            Width = Length.Fill, Anchor = Anchor.Center, Align = Align.Center, Margin = new(0, 0, 0, 28),
            Children =
            [
                _title = new Label
                {
                    Text = Localization.Get("loc_level_up_title"), Style = TextStyle.Hero.In(SKColors.White), TextAlign = TextAlign.Center,
                    Margin = new(Sizes.PageMargin, 0, Sizes.PageMargin, 24), MaxLines = 1,
                },
                _playerAvatarView = new PlayerAvatarView(AvatarSize) { Margin = new(0, 0, 0, 52) },
                Paper,
            ],
        });
        Paper.Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center, Padding = new(Sizes.PopupMargin), Spacing = 20,
                Children = [new Label { Text = Localization.Get("loc_level_up_rewards"), Style = TextStyle.Head, TextAlign = TextAlign.Center }, Rewards, Buttons],
            },
        ];
    }

    protected override Node Hero => _playerAvatarView;

    public void SetAvatar(Sprite? avatar) => _playerAvatarView.SetPlayerAvatar(avatar);

    /// <param name="level">The level before the level-up.</param>
    public void UpdateStatus(int level)
    {
        // For level 4 the avatar first shows 4, and the later animation is told to end at 5.
        _nextLevel = level + 1;
        _playerAvatarView.SetPlayerInfo(level, 0);
    }

    public void InitPopup(IReadOnlyList<CurrencyPrice> rewards) => Rewards.PrepareRewards(rewards);

    /// <summary>Counts the coin and gift tiles up to their multiple.</summary>
    public void UpdateReward(int factor) => Rewards.Multiply(factor, static currency => currency != Currency.PhotoGifts);

    public override Task CollectRewards(IReadOnlyDictionary<string, int> before, IReadOnlyDictionary<string, int> after)
    {
        // Make room for the balances.
        _title.FadeTo(0, Motion.Tab);
        // The fade is not awaited, so the title disappears while the base class is already
        // collecting. The returned task covers the collecting alone.
        return base.CollectRewards(before, after);
    }

    protected override void Initialize()
    {
        base.Initialize();
        ShowStartAnimation();
        // Subscribed once here, so the avatar shrinks whenever the popup is asked to close,
        // whichever way the request came.
        RequestCloseEvent += ShowCloseAnimation;
    }

    /// <summary>Scales the content down in a low window.</summary>
    protected override void OnResize() => _content.Scale = new(Math.Min(1, Size.Y / ContentHeight));

    /// <summary>The buttons appear while the ring is still filling.</summary>
    protected override Task ShowContent()
    {
        // Started without waiting for it. Awaiting the ring here would hold back the tiles and
        // buttons that the base class brings in.
        ShowLevelUpAnimation();
        return base.ShowContent();
    }

    private void ShowLevelUpAnimation() =>
        _playerAvatarView.ShowLevelUpAnimation(_nextLevel).Then(() => _title.PunchScale(0.12f, Motion.PopIn, swings: 1));

    private void ShowStartAnimation()
    {
        foreach (var node in new Node[] { _title, _playerAvatarView })
        {
            // The zero has to be set before the tween starts, which then grows the node from
            // nothing. OutBack overshoots 1 a little before it settles. These scales belong to the
            // children, so they don't disturb the scale that OnResize sets on the column around
            // them.
            node.Scale = Vector2.Zero;
            _ = node.ScaleTo(1, StartSeconds).Ease(Easing.OutBack);
        }
    }

    private void ShowCloseAnimation() => _playerAvatarView.ScaleTo(0, Motion.Popup);
}
