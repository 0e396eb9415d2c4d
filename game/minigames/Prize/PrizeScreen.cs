namespace Kestrune.Views;

/// <summary>
/// Presents one prize of the wheel or the totem over the whole screen: perhaps a box that bursts, then the prize's card.
/// A tap anywhere collects it; without one it is collected after three seconds.
/// </summary>
public sealed class PrizeScreen : Button
{
    public const string BoxSprite = "lootbox2";

    private const double StepSeconds = 0.5;
    private const double HintSeconds = 0.3;
    private const double BurstSeconds = 0.28;
    private const double AutoCollectSeconds = 3;

    private readonly Rays _rewardBackEffect;
    private readonly Container _boxPlace;
    private readonly PartyConfetti _confetti;
    private readonly Label _title;
    private readonly Label _tapToContinueText;
    private readonly ExperienceChip _experience;

    /// <summary>Set only while the prize can be collected.</summary>
    private CancellationTokenSource? _cancellationTokenSource;

    /// <summary>Raised once for each <see cref="Reveal"/>.</summary>
    public event Action? CollectButtonTapEvent;

    public PrizeScreen()
    {
        Name = "Prize";
        Width = Height = Length.Fill;
        PressedScale = 1;
        IsDefault = true;
        Active = false;
        var background = new PrizeBackground();
        _rewardBackEffect = background.Rays;
        Children =
        [
            background,

            // It ends above the hint, which white pieces would blot.
            _confetti = new PartyConfetti { Margin = new(0, 0, 0, 112) },
            _boxPlace = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
            _title = new Label { Text = Localization.Get("loc_prize_title"), Style = TextStyle.Hero.In(SKColors.White), Anchor = Anchor.Center, Position = new(0, -186) },
            Card = new PrizeCard { Anchor = Anchor.Center, Position = new(0, -12), CacheAsPicture = true },
            _experience = new ExperienceChip { Anchor = Anchor.Center, Position = new(0, -34), Active = false },
            _tapToContinueText = new Label
            {
                Text = Localization.Get("loc_rewards_tap_to_collect"), Style = TextStyle.Head.In(SKColors.White), TextAlign = TextAlign.Center,
                Anchor = Anchor.Bottom, Margin = new(Sizes.PageMargin, 0, Sizes.PageMargin, 52),
            },
        ];
        ClickEvent += OnCollectButtonTapEvent;
    }

    /// <summary>Fill it before <see cref="Reveal"/>.</summary>
    public PrizeCard Card { get; }

    /// <summary>Shows the empty background, which blocks all taps.</summary>
    public Tween FadeIn(double seconds)
    {
        Alpha = _title.Alpha = _tapToContinueText.Alpha = _rewardBackEffect.Alpha = _confetti.Alpha = 0;
        Card.Scale = Vector2.Zero;
        Active = TakesTaps = true;
        return this.FadeTo(1, seconds);
    }

    /// <summary>A box grows and bursts. False if the screen has closed meanwhile.</summary>
    public async Task<bool> OpenBox()
    {
        var box = new WrappedBox(220) { Anchor = Anchor.Center, Active = true, Scale = Vector2.Zero };
        box.SetPictures(BoxSprite, open: "");
        _boxPlace.Clear();
        _boxPlace.Add(box);
        _ = _rewardBackEffect.FadeTo(0.6f, StepSeconds);
        if (!await box.ScaleTo(0.8f, StepSeconds) || !await box.ScaleTo(1, StepSeconds))
            return false;

        _ = box.Open(burst: () => _rewardBackEffect.FadeTo(1, HintSeconds));
        return await Stage!.Frames.Delay(BurstSeconds, Lifetime.Token);
    }

    /// <summary>Shows the card and waits for the collect.</summary>
    public async Task Reveal()
    {
        _confetti.Alpha = 1;
        _confetti.KeepsFree = SKRect.Inflate(_title.CanvasRect, 12, 12);
        _ = _confetti.Burst(Size / 2, seconds: 1.5, Stage!.Random);
        _ = _title.FadeTo(1, StepSeconds);
        _ = _rewardBackEffect.FadeTo(1, StepSeconds);
        if (!await Card.ScaleTo(1, StepSeconds).Ease(Easing.OutBack) || !await _tapToContinueText.FadeTo(1, HintSeconds))
            return;

        _cancellationTokenSource = CancellationTokenSource.CreateLinkedTokenSource(Lifetime.Token);
        if (await Stage!.Frames.Delay(AutoCollectSeconds, _cancellationTokenSource.Token))
            OnCollectButtonTapEvent();
    }

    /// <summary>Ignored until the prize is fully shown, and after it has been collected.</summary>
    public void OnCollectButtonTapEvent()
    {
        if (_cancellationTokenSource is not { } wait)
            return;

        _cancellationTokenSource = null;
        wait.Cancel();
        wait.Dispose();
        _tapToContinueText.FadeTo(0, StepSeconds);
        CollectButtonTapEvent?.Invoke();
    }

    /// <summary>The card's picture flies to the target while the card shrinks away.</summary>
    /// <param name="parent">Holds the flying picture, which must stay visible when this screen fades.</param>
    public Tween FlyTo(Node target, Container parent)
    {
        var flight = new FromToVFX { From = Card.Picture, To = target, Parent = parent }.PlayTween();
        Card.Picture.Active = false;
        Card.ScaleTo(0, Motion.Prize).Ease(Easing.InBack);
        return flight;
    }

    /// <summary>Replaces the card by a star, from which the header's experience flight starts.</summary>
    public XpView TakeExperience()
    {
        var gain = new XpView(_experience);
        gain.ShowExp();
        gain.HideText();
        Card.ScaleTo(0, Motion.Prize).Ease(Easing.InBack);
        return gain;
    }

    public Tween Hide(double seconds = StepSeconds)
    {
        TakesTaps = false;
        return this.FadeTo(0, seconds).Then(() => Active = false);
    }
}
