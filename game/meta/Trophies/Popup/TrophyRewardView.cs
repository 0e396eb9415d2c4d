/*
 * Presents a reward in two steps. ShowReward resets the view, grows the picture and waits for a
 * tap or the timeout; its result tells the caller whether the popup is still there. The caller
 * then sends the picture off with CollectRewards or CollectXpRewards, or shrinks it with
 * HideReward. A tap only sets a flag, which the wait in ShowReward checks.
 */
namespace Kestrune.Views;

/// <summary>Shows a collected reward large over the darkened list, until it flies to the header.</summary>
public sealed class TrophyRewardView : Container
{
    private const float ShownScale = 1.5f;
    private const double GrowSeconds = 0.5;
    private const double ShownSeconds = 3;

    private readonly Container _rewardsNode;
    private readonly Rays _glowEffect;
    private readonly Picture _rewardImage;
    private readonly Label _rewardCountText;
    private readonly Label _collectText;
    private bool _isTapped;

    public TrophyRewardView()
    {
        Width = Height = Length.Fill;
        Active = false;
        // Placed last among the children, over the veil and the picture, so that a tap anywhere
        // counts.
        var overlayButton = new Button { Name = "Take reward", Width = Length.Fill, Height = Length.Fill, PressedScale = 1, IsDefault = true };
        Children =
        [
            new PopupVeil(),
            _glowEffect = new Rays { Center = new(0.5f), Reach = 190 },
            _rewardsNode = new Container { Anchor = Anchor.Center, Children = [_rewardImage = new Picture { Width = 96, Height = 96 }] },
            _rewardCountText = new Label { Style = TextStyle.Hero.In(Colors.Paper), Anchor = Anchor.Center, Margin = new(0, 200, 0, 0) },
            _collectText = new Label
            {
                Text = Localization.Get("loc_trophies_tap_to_collect"), Style = TextStyle.Head.In(Colors.Paper), Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 120),
            },
            overlayButton,
        ];
        overlayButton.ClickEvent += HideRewardTap;
    }

    /// <summary>Ends after a few seconds or at a tap. False if the popup has closed meanwhile.</summary>
    public async Task<bool> ShowReward(CurrencyPrice reward)
    {
        // Sets the scale to zero, from which the growth below starts, and hides the glow and the
        // amount until it is done.
        ResetRewardUI();
        _rewardImage.SpriteId = $"{reward.CurrentCurrency}Reward";
        _rewardCountText.Text = $"+{reward.Price}";
        // HideParts leaves the picture and the hint switched off after a flight, and the reset
        // does not bring them back, so a second reward needs this.
        Active = _rewardImage.Active = _collectText.Active = true;
        // Drops a tap left from an earlier reward. A tap during the growth is kept and ends the
        // wait below as soon as it begins.
        _isTapped = false;
        Alpha = 0;
        _ = this.FadeTo(1, Motion.Tab);
        if (!await _rewardsNode.ScaleTo(ShownScale, GrowSeconds).Ease(Easing.OutBack))
            return false;

        _glowEffect.Active = _rewardCountText.Active = true;
        // The three seconds count from the end of the growth, so an untouched reward stays for
        // about 3.5 seconds.
        var wait = this.Sequence().Wait(ShownSeconds).Play();
        var isOpen = await Stage!.Frames.Until(() => _isTapped || wait.Ended, Lifetime.Token);
        wait.Stop();
        return isOpen && !Disposed;
    }

    public void HideRewardTap() => _isTapped = true;

    /// <summary>The reward flies to its balance.</summary>
    public Tween CollectRewards(Node balance, Container flights)
    {
        // The flight is started before HideParts, because it sets out from the picture that
        // HideParts deactivates.
        var flight = new FromToVFX { From = _rewardImage, To = balance, Parent = flights }.PlayTween();
        HideParts();
        return flight;
    }

    /// <summary>The reward flies to the player's level.</summary>
    public Task CollectXpRewards(CurrencyHeaderManager header)
    {
        var flight = header.ShowFlyingAnimation2(new XpView { XpImage = _rewardImage }, isClone: false);
        HideParts();
        return flight;
    }

    /// <summary>Shrinks the reward away without a flight.</summary>
    public Tween HideReward()
    {
        // The veil and the hint stay until the picture has shrunk; only then does the reset
        // deactivate the whole view.
        _glowEffect.Active = _rewardCountText.Active = false;
        return _rewardsNode.ScaleTo(0, GrowSeconds).Then(ResetRewardUI);
    }

    /// <summary>
    /// Leaves Alpha alone, since ShowReward sets it to 0 before each fade in.
    /// </summary>
    public void ResetRewardUI()
    {
        Active = _glowEffect.Active = _rewardCountText.Active = false;
        _rewardsNode.Scale = Vector2.Zero;
    }

    /// <summary>
    /// Hides the parts at once and lets the veil fade over the time of the flight. Active stays on
    /// here; switching it off is left to ResetRewardUI.
    /// </summary>
    private void HideParts()
    {
        _rewardImage.Active = _rewardCountText.Active = _glowEffect.Active = _collectText.Active = false;
        _ = this.FadeTo(0, Motion.Fly);
    }
}
