namespace Kestrune.Views;

/// <summary>
/// The controls of a reward popup: a collect button or a "tap anywhere" hint, and an optional button that doubles the reward for a video.
/// </summary>
public sealed class CollectButtons : Row
{
    private readonly RoseButton _collectButton;
    private readonly WhiteButton _collectX2Button;
    private readonly Label _doubleRewardText;
    private Tween? _pop;

    public event Action? CollectButtonTapEvent;

    public event Action? CollectX2ButtonTapEvent;

    public CollectButtons()
    {
        Width = Length.Fill;
        Spacing = 12;
        Align = Align.Center;
        Scale = Vector2.Zero;
        Children =
        [
            _collectX2Button = new WhiteButton { Name = "Double", Text = $"{RichText.Sprite("Ads")} x2", Width = 96 },
            _collectButton = new RoseButton { Width = Length.Fill },
            _doubleRewardText = new Label { Style = TextStyle.Small.In(Colors.InkSoft), TextAlign = TextAlign.Center, Width = Length.Fill, MaxLines = 2 },
        ];
        _collectButton.ClickEvent += () => CollectButtonTapEvent?.Invoke();
        _collectX2Button.ClickEvent += () => CollectX2ButtonTapEvent?.Invoke();
        ShowX2CollectButton(false);
        Show2Buttons(true);
    }

    /// <summary>For a dark background.</summary>
    public SKColor HintColor
    {
        init => _doubleRewardText.Color = value;
    }

    /// <summary>Names the one prize that the video doubles, where the others stay as they are.</summary>
    public void ShowDoubledCurrency(Currency currency)
    {
        _collectX2Button.Text = $"{RichText.Sprite("Ads")} {RichText.Sprite(currency.ToString())} x2";
        _collectX2Button.Width = 116;
    }

    public void ShowX2CollectButton(bool isOffered)
    {
        _collectX2Button.Active = isOffered;
        _collectButton.Text = Localization.Get(isOffered ? "loc_rewards_x1" : "loc_daily_button_collect");
        _doubleRewardText.Text = Localization.Get(isOffered ? "loc_rewards_tap_to_continue" : "loc_rewards_tap_to_collect");
    }

    /// <param name="hasCollectButton">Otherwise a hint tells to tap anywhere.</param>
    public void Show2Buttons(bool hasCollectButton)
    {
        _collectButton.Active = hasCollectButton;
        _doubleRewardText.Active = !hasCollectButton;
    }

    /// <summary>Does nothing if a background tap has collected already.</summary>
    public Tween PopIn()
    {
        if (_pop is not null)
            return _pop;

        // Where one button is on its way, the other comes to rest.
        Interactable = false;
        return _pop = this.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack).Then(() => Interactable = true);
    }

    public void PopOut()
    {
        Interactable = false;
        _pop?.Stop();
        _pop = this.ScaleTo(0, Motion.Tab);
    }
}
