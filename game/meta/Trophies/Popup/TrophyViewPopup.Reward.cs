/*
 * Runs one reward at a time through the popup's overlay. ShowReward resets the nodes, grows the
 * picture and waits for a tap or the time limit; the overlay then stays up until CollectRewards,
 * CollectXpRewards or HideReward is called. The two flights share HideParts, whose fade is kept in
 * _fading so that the next ShowReward can stop it. Both endings lead to ResetRewardUI, which
 * leaves the overlay off and the picture at scale zero, ready to grow again.
 */
namespace Kestrune.Views.Popups;

/// <summary>Shows a collected reward large over the darkened list, until it flies to the header.</summary>
public sealed partial class TrophyViewPopup
{
    /// <summary>
    /// The 96-unit picture is shown 144 units wide.
    /// </summary>
    private const float ShownScale = 1.5f;
    private const double GrowSeconds = 0.5;
    private const double ShownSeconds = 3;

    private readonly Container _overlayNode = new() { Width = Length.Fill, Height = Length.Fill, Active = false };
    private readonly Container _rewardsNode = new() { Anchor = Anchor.Center };
    private readonly Rays _glowEffect = new() { Center = new(0.5f), Reach = 190 };
    private readonly Picture _rewardImage = new() { Width = 96, Height = 96 };
    private readonly Label _rewardCountText = new() { Style = TextStyle.Hero.In(Colors.Paper), Anchor = Anchor.Center, Margin = new(0, 200, 0, 0) };

    private readonly Label _collectText = new()
    {
        Text = Localization.Get("loc_trophies_tap_to_collect"), Style = TextStyle.Head.In(Colors.Paper), Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 120),
    };

    private bool _isTapped;
    private Tween? _fading;

    /// <summary>Ends after a few seconds or at a tap. False if the popup has closed meanwhile.</summary>
    public async Task<bool> ShowReward(CurrencyPrice reward)
    {
        // A fade left from the previous reward would keep lowering the alpha and end in
        // ResetRewardUI, hiding this one.
        _fading?.Stop();
        ResetRewardUI();
        _rewardImage.SpriteId = $"{reward.CurrentCurrency}Reward";
        _rewardCountText.Text = $"+{reward.Price}";
        _overlayNode.Active = _rewardImage.Active = _collectText.Active = true;
        // Cleared before the growth, not after it, so a tap during the growth still counts: the
        // picture reaches full size and the wait below then ends at once.
        _isTapped = false;
        _overlayNode.TakesTaps = true;
        _overlayNode.Alpha = 0;
        _ = _overlayNode.FadeTo(1, Motion.Tab);
        if (!await _rewardsNode.ScaleTo(ShownScale, GrowSeconds).Ease(Easing.OutBack))
            return false;

        _glowEffect.Active = _rewardCountText.Active = true;
        var wait = this.Sequence().Wait(ShownSeconds).Play();
        var isOpen = await Stage!.Frames.Until(() => _isTapped || wait.Ended, Lifetime.Token);
        wait.Stop();
        return isOpen && !Disposed;
    }

    public void HideRewardTap() => _isTapped = true;

    /// <summary>The reward flies to its balance.</summary>
    public Tween CollectRewards(Node balance, Container flights)
    {
        // Started before HideParts, which switches off the picture that the flight takes off from.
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
        _glowEffect.Active = _rewardCountText.Active = false;
        // The overlay stays active until the shrinking ends. A tap in that time only sets
        // _isTapped, which the next ShowReward clears.
        return _rewardsNode.ScaleTo(0, GrowSeconds).Then(ResetRewardUI);
    }

    public void ResetRewardUI()
    {
        // The picture and the hint are left as they are, because ShowReward switches both on
        // again.
        _overlayNode.Active = _glowEffect.Active = _rewardCountText.Active = false;
        _rewardsNode.Scale = Vector2.Zero;
    }

    private Container CreateRewardOverlay()
    {
        var overlayButton = new Button { Name = "Take reward", Width = Length.Fill, Height = Length.Fill, PressedScale = 1, IsDefault = true };
        overlayButton.ClickEvent += HideRewardTap;
        _rewardsNode.Add(_rewardImage);
        _overlayNode.Children = [new PopupVeil(), _glowEffect, _rewardsNode, _rewardCountText, _collectText, overlayButton];
        return _overlayNode;
    }

    /// <summary>
    /// The parts vanish at once while the veil fades, so the overlay itself stays active until
    /// ResetRewardUI runs at the end of the fade.
    /// </summary>
    private void HideParts()
    {
        _rewardImage.Active = _rewardCountText.Active = _glowEffect.Active = _collectText.Active = false;

        // The list comes back into view, and the next reward can be collected meanwhile.
        _overlayNode.TakesTaps = false;
        _fading = _overlayNode.FadeTo(0, Motion.Fly).Then(ResetRewardUI);
    }
}
