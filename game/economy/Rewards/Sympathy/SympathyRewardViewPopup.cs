/*
 * Gathers reward amounts and starting balances, turns the amounts into tiles when ShowPopup runs,
 * and hands old and new balances to the inherited CollectRewards at the end. The methods that take
 * rewards just store them, so a group set after ShowPopup does not reach the tiles already
 * prepared. UpdateReward and UpdateRewardPhotoGift work the other way: they change the tiles and
 * leave the stored groups alone. The Hide methods belong between filling and showing, because they
 * empty a stored group and drop its balances.
 */
namespace Kestrune.Views.Popups;

/// <summary>The relationship reward of a story: the character's face, the reward tiles and a heart with the chapter number. Fill it before it is shown.</summary>
public sealed class SympathyRewardViewPopup : CelebrationViewPopup
{
    private const float FaceSize = 149;
    /// <summary>
    /// Half of the face is 74.5. The column's top padding covers the other half plus a gap, 149 -
    /// 74.5 + 9 = 83.5, so that the title clears the face.
    /// </summary>
    private const float FaceOverPaper = FaceSize / 2;
    /// <summary>
    /// The paper-coloured heart behind the rose one is 10 larger, which leaves a rim of about 5.
    /// The margins also follow from this size: 149 - 58 = 91 and 74.5 - 58 = 16.5.
    /// </summary>
    private const float HeartSize = 58;
    private const double VibrationSeconds = 1;

    private readonly Picture _profileImage;
    private readonly Container _heart;
    private readonly Label _levelText;
    private readonly Label _titleText;
    private readonly Label _chapterText;
    /// <summary>
    /// Starting balances by sprite name, shared by coins, photo gifts and event points. Setting a
    /// name again overwrites its balance.
    /// </summary>
    private readonly Dictionary<string, int> _balances = [];
    /// <summary>
    /// The three groups start empty, so that ShowPopup can spread them when a story grants no such
    /// reward.
    /// </summary>
    private IReadOnlyList<CurrencyPrice> _tickets = [];
    private IReadOnlyList<CurrencyPrice> _photoGiftRewards = [];
    private IReadOnlyList<CurrencyPrice> _eventPointRewards = [];
    private int _coins;
    /// <summary>
    /// Starts at the limit, so that nothing vibrates before Vibrate sets it to 0.
    /// </summary>
    private double _timer = VibrationSeconds;

    public SympathyRewardViewPopup()
    {
        Children = WithPartyBackground(Paper);
        Paper.Anchor = Anchor.Center;
        Paper.Margin = new(0, FaceOverPaper, 0, 0);
        Paper.Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center, Padding = new(Sizes.PopupMargin, FaceSize - FaceOverPaper + 9, Sizes.PopupMargin, Sizes.PopupMargin),
                Children =
                [
                    _titleText = new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center, MaxLines = 2 },
                    _chapterText = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Margin = new(0, 4, 0, 20) },
                    Rewards,
                    Buttons,
                ],
            },
            Hero = new HeroDisc(FaceSize, _profileImage = new Picture { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Corners = Corners.Round }),
            _heart = new Container
            {
                Width = HeartSize, Height = HeartSize, Anchor = Anchor.Top, Margin = new(FaceSize - HeartSize, (FaceSize / 2) - HeartSize, 0, 0), Alpha = 0,
                Children =
                [
                    new Icon(Icons.Heart) { Color = Colors.Paper, Width = HeartSize + 10, Height = HeartSize + 10, Anchor = Anchor.Center },
                    new Icon(Icons.Heart) { Color = Colors.Rose, Width = HeartSize, Height = HeartSize, Anchor = Anchor.Center },
                    _levelText = new Label { Style = TextStyle.Title.In(SKColors.White), Anchor = Anchor.Center, Margin = new(0, 0, 0, 3) },
                ],
            },
        ];
        Buttons.Margin = new(0, 24, 0, 0);
        Buttons.ShowDoubledCurrency(Currency.Coins);
    }

    protected override Node Hero { get; }

    protected override SKColor? RayColor => PartyBackground.RosyRays;

    public void SetTitle(string name) => _titleText.Text = Localization.Get("loc_sympathy_rewards_popup_title", name);

    /// <summary>
    /// With (3, true) the heart shows "3". With (3, false) it stays without a number and the index
    /// is not used.
    /// </summary>
    public void SetTitleText(int chapterIndex, bool isChapterEnd)
    {
        _chapterText.Text = isChapterEnd ? Localization.Get("loc_sympathy_chapter_end", chapterIndex) : Localization.Get("loc_sympathy_chapter_middle");
        _levelText.Text = isChapterEnd ? $"{chapterIndex}" : "";
    }

    public void InitProfileSprite(string spriteId) => _profileImage.SpriteId = spriteId;

    public void InitPopup(int coins, int coinBalance) => (_coins, _balances[nameof(Currency.Coins)]) = (coins, coinBalance);

    public void InitRewards(IReadOnlyList<CurrencyPrice> tickets) => _tickets = tickets;

    public void InitRewardsPhotoGift(IReadOnlyList<CurrencyPrice> photoGifts) => _photoGiftRewards = photoGifts;

    /// <param name="photoGiftBalances">By sprite name, from before the grant.</param>
    public void InitScorePanel(IReadOnlyDictionary<string, int> photoGiftBalances)
    {
        // Merges into the shared dictionary instead of replacing it, so that the coin and event
        // point balances survive.
        foreach (var (sprite, balance) in photoGiftBalances)
            _balances[sprite] = balance;
    }

    public void InitRewardsEventPoint(int points) => _eventPointRewards = [new(Currency.EventPoints, points)];

    public void InitScoreEventPoint(int balance) => _balances[nameof(Currency.EventPoints)] = balance;

    /// <summary>
    /// Call it after InitRewardsPhotoGift: the stored group tells which balances to drop, so an
    /// earlier call finds nothing to remove.
    /// </summary>
    public void HidePhotoGiftRewards() => _photoGiftRewards = Remove(_photoGiftRewards);

    public void HideEventPoints() => _eventPointRewards = Remove(_eventPointRewards);

    public override void ShowPopup(bool instant)
    {
        // The tiles are prepared before the base class shows the popup. Coins come first, and
        // their entry is passed on even for an amount of 0.
        Rewards.PrepareRewards([new(Currency.Coins, _coins), .. _tickets, .. _photoGiftRewards, .. _eventPointRewards]);
        base.ShowPopup(instant);
    }

    /// <summary>Vibrates on every frame of the next second.</summary>
    public void Vibrate() => _timer = 0;

    /// <param name="balances">By sprite name, from after the grant.</param>
    public Task CollectRewards(IReadOnlyDictionary<string, int> balances) => CollectRewards(_balances, balances);

    /// <summary>Counts the coin tile up to the doubled amount.</summary>
    public void UpdateReward(int coins)
    {
        // Expects the final amount and not a factor: 50 coins doubled are passed as 100. Without a
        // coin tile nothing happens, and nobody waits for the count to end.
        if (Rewards.Tiles.FirstOrDefault(static tile => tile.CurrencyPriceData.CurrentCurrency == Currency.Coins) is { } tile)
            _ = tile.CountTo(coins);
    }

    /// <summary>Counts the photo gift tiles up to their multiple.</summary>
    public void UpdateRewardPhotoGift(int factor) => Rewards.Multiply(factor, static currency => currency == Currency.PhotoGifts);

    protected override void OnUpdate(float seconds)
    {
        // The time is added after the vibration. With frames of 0.25 seconds, four frames vibrate
        // and the fifth returns here.
        if (_timer >= VibrationSeconds)
            return;

        Vibration.VibratePeek();
        _timer += seconds;
    }

    protected override async Task ShowContent()
    {
        await base.ShowContent();
        // The enlarged scale has to be set before ScaleTo brings the heart down to 1. Neither
        // animation is awaited, so the returned task can end while the heart still moves.
        _heart.Scale = new(2.2f);
        _ = _heart.FadeTo(1, seconds: 0.1);
        _ = _heart.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack);
    }

    /// <summary>Drops the balances of a group of rewards, and returns the empty group.</summary>
    private CurrencyPrice[] Remove(IReadOnlyList<CurrencyPrice> rewards)
    {
        // A reward without a stored balance is harmless here, since removing a missing key does
        // nothing.
        foreach (var reward in rewards)
            _balances.Remove(reward.SpriteName);

        return [];
    }
}
