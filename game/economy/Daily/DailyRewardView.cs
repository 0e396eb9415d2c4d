/*
 * Shows one reward as a picture with an amount, and animates its reveal and its collection. A new
 * slot is invisible, and InitReward fills it without revealing it. ShowReward then makes it
 * visible at once, while ShowRewardAnimation fades it in and grows the picture.
 * CollectRewardAnimation ends differently by kind: a special slot fades away entirely, and an
 * ordinary one stays, dimmed under a check mark.
 */
namespace Kestrune.Views;

/// <summary>One reward on a day's card: its picture, its amount, and a check mark once it is collected.</summary>
public sealed class DailyRewardView : Container
{
    private const float PictureSize = 48;
    private const float CollectedAlpha = 0.55f;

    private static readonly Gradient Glow = Gradient.Radial(new(0.5f), (0, SKColors.White), (0.7f, SKColors.White.WithAlpha(0)), (1, SKColors.White.WithAlpha(0)));

    private readonly Box _shadeImage;
    private readonly Box _glowEffect;
    private readonly Picture _rewardImage;
    private readonly Label _rewardCountText;
    private readonly CheckMark _checkImage;
    private Tween? _popIn;

    public DailyRewardView()
    {
        (Width, Height) = (64, 78);
        Children =
        [
            _shadeImage = new Box { Width = Length.Fill, Height = Length.Fill, Corners = 16, Color = Colors.Paper.WithAlpha(0xE0), Active = false },
            _glowEffect = new Box { Width = 64, Height = 64, Position = new(0, -4), Corners = Corners.Round, Gradient = Glow },
            _rewardImage = new Picture { Width = PictureSize, Height = PictureSize, Anchor = Anchor.Top, Margin = new(0, 4, 0, 0) },
            _rewardCountText = new Label { Style = TextStyle.Number, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 2), MaxLines = 1 },
            _checkImage = new CheckMark(Colors.MintText, size: 30) { Anchor = Anchor.Top, Margin = new(0, 14, 0, 0), Active = false },
        ];

        // Hidden by alpha, so that the slots beside it keep their places.
        Alpha = 0;
    }

    /// <summary>In a special week a collected reward disappears, to uncover the photo.</summary>
    public bool IsSpecial { get; private set; }

    public void InitReward(CurrencyPrice reward, bool isCollected, bool isSpecial)
    {
        IsSpecial = isSpecial;
        _rewardImage.SpriteId = $"{reward.CurrentCurrency}Reward";
        UpdateReward(reward, multiplier: 1);
        // A special slot gets no check mark, because it disappears when collected.
        _checkImage.Active = isCollected && !isSpecial;
        if (!isCollected)
            return;

        _rewardImage.Alpha = CollectedAlpha;
        _rewardCountText.Color = Colors.InkSoft;
    }

    public void ShowReward() => Alpha = 1;

    public Tween ShowRewardAnimation()
    {
        this.FadeTo(1, Motion.Tab);
        _shadeImage.Active = IsSpecial;
        // The amount and the glow wait until the picture has grown to full size.
        _rewardCountText.Active = _glowEffect.Active = false;
        _rewardImage.Scale = Vector2.Zero;
        // Kept so that a collection during this second can end the growth early.
        return _popIn = _rewardImage.ScaleTo(1, seconds: 1).Then(() => _rewardCountText.Active = _glowEffect.Active = true);
    }

    public Tween CollectRewardAnimation()
    {
        // Ends a growth still under way before the amount is hidden. Its last step turns the
        // amount on and would otherwise bring it back afterwards.
        _popIn?.Finish();
        _rewardCountText.Active = false;
        if (IsSpecial)
            return this.FadeTo(0, Motion.Tab);

        _checkImage.Active = true;
        _checkImage.Scale = Vector2.Zero;
        _rewardImage.FadeTo(CollectedAlpha, seconds: 0.5);
        // The mark starts 0.25 seconds into the picture's dimming and takes 0.5, so the returned
        // animation ends last, after 0.75 seconds.
        return _checkImage.ScaleTo(1, seconds: 0.5).Ease(Easing.OutBack).Delay(0.25);
    }

    /// <summary>
    /// A price of 50 with a multiplier of 2 reads 100. The price must be the single one, or it
    /// would be multiplied twice.
    /// </summary>
    public void UpdateReward(CurrencyPrice reward, int multiplier) => _rewardCountText.Text = $"{reward.Price * multiplier}";

    /// <summary>The picture, from which the reward flies to its balance.</summary>
    public Node GetTarget() => _rewardImage;
}
