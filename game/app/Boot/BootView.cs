/*
 * Lays out the boot screen once, in the constructor, and then changes it only by switching parts
 * on and off. It decides nothing itself: Bootstrapper calls the Show, Hide and waiting members,
 * subscribes to the two tap events, and drives the consent popups and the video through their
 * properties. The usual path is a tip or the clock, then perhaps the flash, then the buttons,
 * which are hidden again when the menu loads.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Views;

/// <summary>The boot screen: title picture, loading tip, and the Play and Sign in buttons.</summary>
public sealed class BootView : Container
{
    private const float ButtonWidth = 295;
    /// <summary>
    /// Used for hiding, so that a button shrinks over the same time constant as a pop-in.
    /// </summary>
    private const double ScaleDuration = Motion.PopIn;

    /// <summary>A flash of light, centred on the picture's horizon.</summary>
    private static readonly Gradient Sunlight = Gradient.Radial(new(0.52f, 0.45f), (0, new(0xFF, 0xF3, 0xD1, 0xC0)), (0.8f, new(0xFF, 0xE0, 0x9C, 0)));

    private readonly Random _random;
    private readonly RoseButton _continueButton;
    private readonly WhiteButton _signButton;
    private readonly Icon _waitingClock;
    private readonly Label _tipsText;
    private readonly Box _flash;
    /// <summary>
    /// The clock's endless turn, kept so that it can be stopped. Null while nothing is waiting.
    /// </summary>
    private Tween? _turning;

    public event Action? PlayButtonTapEvent;

    public event Action? SignButtonTapEvent;

    public BootView(BootPicture picture, Random random)
    {
        _random = random;
        Width = Length.Fill;
        Height = Length.Fill;
        // The tip, clock, buttons and flash start inactive. Each has a member below that turns it
        // on.
        Children =
        [
            picture,
            new Column
            {
                Anchor = Anchor.Top, Align = Align.Center, Spacing = 8, ByAspect = [GameTitle.NewPlace()],
                Children =
                [
                    new GameTitle(),
                    new Label
                    {
                        Text = Localization.Get("loc_boot_motto"),
                        Style = TextStyle.Head.In(SKColors.White) with { Shadow = new(new(0x3A, 0x12, 0x31, 0x80), 6, 1) },
                    },
                ],
            },
            new Column
            {
                Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 36), Spacing = 16, Align = Align.Center,
                Children =
                [
                    _tipsText = new Label
                    {
                        Style = TextStyle.Body.In(SKColors.White) with { Shadow = new(new(0x3A, 0x12, 0x31, 0x80), 6, 1) },
                        TextAlign = TextAlign.Center, Width = ButtonWidth, Active = false,
                    },
                    _waitingClock = new Icon(Icons.Clock) { Color = SKColors.White, Width = 32, Height = 32, Active = false },
                    _continueButton = new RoseButton
                    {
                        Name = "Play", Text = Localization.Get("loc_boot_play"), Icon = Icons.Play, Width = ButtonWidth, Active = false,
                    },
                    _signButton = new WhiteButton
                    {
                        Name = "Sign in", Text = Localization.Get("loc_boot_sign_in"), Icon = Icons.Profile, Width = ButtonWidth, Active = false,
                    },
                ],
            },
            _flash = new Box { Width = Length.Fill, Height = Length.Fill, Gradient = Sunlight, TakesTaps = false, Active = false },
            Gdpr = new GdprViewPopup(),
            Att = new AttViewPopup(),
            Video = new PromoVideoView(),
        ];

        // The event is read at each click, so handlers added after construction are reached, and a
        // click without handlers does nothing.
        _continueButton.ClickEvent += () => PlayButtonTapEvent?.Invoke();
        _signButton.ClickEvent += () => SignButtonTapEvent?.Invoke();
    }

    public GdprViewPopup Gdpr { get; }

    public AttViewPopup Att { get; }

    public PromoVideoView Video { get; }

    /// <summary>Shows or hides the spinning clock.</summary>
    public bool IsWaiting
    {
        set
        {
            _waitingClock.Active = value;
            // Stopped first, because setting true twice would otherwise leave two endless turns on
            // one clock.
            _turning?.Stop();
            _turning = value ? _waitingClock.RotateTo(360, seconds: 2).Ease(Easing.Linear).Repeat() : null;
            // A turn can stop at any angle, so the clock is set upright again.
            _waitingClock.Rotation = 0;
        }
    }

    public void ShowTip(string text)
    {
        _tipsText.Text = text;
        _tipsText.Active = true;
    }

    /// <summary>The flash that plays before the buttons appear.</summary>
    public Tween AnimationScrren()
    {
        IsWaiting = false;
        _flash.Active = true;
        _flash.Alpha = 0;
        // Up in 0.3 s and down in 0.7 s, one second in all, then the box is switched off.
        // Bootstrapper awaits this tween and goes no further if the result is false.
        return _flash.Sequence().Then(_flash.FadeTo(1, seconds: 0.3)).Then(_flash.FadeTo(0, seconds: 0.7)).Play().Then(() => _flash.Active = false);
    }

    public void ShowButtons()
    {
        StartScale(_continueButton);
        StartScale(_signButton);
    }

    public void HideButtons()
    {
        // Also called when the buttons were never shown, as on a start that goes straight to the
        // menu.
        HideButton(_continueButton);
        HideButton(_signButton);
    }

    private void StartScale(Button button)
    {
        button.Active = true;
        button.PopIn(_random);
    }

    private void HideButton(Button button)
    {
        // Set before the animation, so that a button waiting or shrinking takes no second tap.
        button.Interactable = false;
        // Each button draws its own delay, from zero to just under Motion.PopInDelay, so the two
        // rarely shrink in step. It turns inactive only after reaching scale 0.
        if (button.Active)
            button.ScaleTo(0, ScaleDuration).Delay(_random.NextDouble() * Motion.PopInDelay).Then(() => button.Active = false);
    }
}
