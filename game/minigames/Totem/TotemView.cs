/*
 * Draws the totem's card, either waiting or ready, and reports its buttons and the end of its
 * timer through events; what follows from them is up to the listeners. Init sets the state at
 * once, while UnLockTotem animates the change from waiting to ready. During a wait, StepRing
 * updates the gold ring once a second. EmptyRing cancels that loop through _stepping, and Init
 * calls it before starting another, so two loops do not write to the ring at the same time.
 */
namespace Kestrune.Views;

/// <summary>The totem's card on the Profile tab: dark with a ring that runs down, or bright when its reward is ready.</summary>
public sealed class TotemView : Container
{
    private const float CardHeight = 148;
    private const float RingSize = 112;
    private const double FadeSeconds = 0.5;

    private static readonly ParticleStyle Sparks = ParticleStyle.Sparkles with { Burst = 10, Rate = 30, Seconds = 2.4, Speed = new(30, 110) };

    private readonly Rays _rays;
    private readonly Container _totem;
    private readonly ProgressRing _ring;
    private readonly Box _lockTotemImage;
    private readonly Box _unLockTotemImage;
    private readonly Particles _unlockEffect;
    private readonly TimerView _timerView;
    private readonly RoseButton _collectButton;
    private readonly Box _infoBubble;
    private readonly Label _infoText;
    /// <summary>
    /// Stops the running ring loop. It is null until the first wait, and it is linked to Lifetime
    /// so that the loop also ends with the card.
    /// </summary>
    private CancellationTokenSource? _stepping;

    public event Action? CollectButtonEvent;

    /// <summary>The info button was tapped while the bubble was hidden.</summary>
    public event Action? InfoButtonEvent;

    public event Action? TimerEndEvent;

    public TotemView()
    {
        var infoButton = new Button
        {
            Name = "Totem info", Width = Sizes.Touch, Height = Sizes.Touch, Anchor = Anchor.TopRight, Margin = new(0, 6, 4, 0),
            Children = [new Icon(Icons.Info) { Color = SKColors.White, Anchor = Anchor.Center }],
        };
        Width = Length.Fill;
        Height = CardHeight;
        Children =
        [
            new Box
            {
                Width = Length.Fill, Height = Length.Fill, Corners = Sizes.CardCorner, Shadow = Shadows.Card,
                Gradient = Gradient.Linear(100, (0, new(0x43, 0x20, 0x72)), (1, new(0x84, 0x4C, 0xC0))),
            },
            new Container
            {
                Width = Length.Fill, Height = Length.Fill, Mask = Mask.Round(Sizes.CardCorner), CacheAsPicture = true,
                Children = [_rays = new Rays { Center = new(0.216f, 0.46f), Reach = 110 }],
            },
            _totem = new Container
            {
                Width = RingSize, Height = RingSize, Margin = new(18, 12, 0, 0),
                Children =
                [
                    _ring = new ProgressRing { Width = Length.Fill, Height = Length.Fill, Thickness = 8, Color = Colors.Gold, Track = SKColors.White.WithAlpha(0x30) },
                    _lockTotemImage = Disc("totem_locked", Gradient.Down(new(0xD2, 0xBE, 0xFA), new(0xB8, 0x9E, 0xF0))),
                    _unLockTotemImage = Disc(TotemLook.AwakeSprite, TotemLook.AwakeDisc),
                    _unlockEffect = new Particles(Sparks) { Width = 80, Height = 80, Anchor = Anchor.Center },
                    new Box
                    {
                        Height = 28, Color = Colors.Paper, Corners = Corners.Round, Anchor = Anchor.Bottom, Position = new(0, 14),
                        Children =
                        [
                            new Row
                            {
                                Height = Length.Fill, Align = Align.Center, Spacing = 4, Padding = new(6, 0, 10, 0),
                                Children = [new Icon(Icons.Clock) { Color = Colors.Violet, Width = 18, Height = 18 }, _timerView = new TimerView { Separator = " ", Style = TextStyle.Small with { Weight = 800 } }],
                            },
                        ],
                    },
                ],
            },
            new Column
            {
                Width = Length.Fill, Height = Length.Fill, Justify = Justify.Between, Padding = new(146, 16, 16, 20),
                Children =
                [
                    new Label { Text = Localization.Get("loc_totem_title"), Style = TextStyle.Head.In(SKColors.White), MaxLines = 1, Margin = new(0, 0, 28, 0) },
                    new Label { Text = Localization.Get("loc_totem_rewards"), Style = TextStyle.Small.In(SKColors.White), MaxLines = 2, PrefersOneLine = true },
                    _collectButton = new RoseButton { Width = Length.Fill, ButtonSize = ButtonSize.Medium, Text = Localization.Get("loc_daily_button_collect") },
                ],
            },
            infoButton,
            _infoBubble = new Box
            {
                Width = 210, Color = Colors.Ink, Corners = 16, Anchor = new(new Vector2(1, 0), new Vector2(1, 1)), Position = new(4, 4), Active = false, Solid = true,
                Children =
                [
                    new Box { Width = 16, Height = 16, Color = Colors.Ink, Corners = 3, Rotation = 45, Anchor = Anchor.BottomRight, Position = new(-22, 6) },
                    _infoText = new Label { Style = TextStyle.Small.In(SKColors.White), Margin = new(14, 10) },
                ],
            },
        ];

        infoButton.ClickEvent += OnInfoTap;
        _collectButton.ClickEvent += () =>
        {
            CollectButtonEvent?.Invoke();
            HideInfo();
        };
        // The ring is emptied before the event is raised. In the other order, a listener that
        // calls Init at once would have its new loop cancelled and its ring cleared.
        _timerView.StopTimer += () =>
        {
            EmptyRing();
            TimerEndEvent?.Invoke();
        };
    }

    public Node GetTotemTransform() => _totem;

    public Node GetCollectButtonTransform() => _collectButton;

    /// <param name="isCompleted">The reward is ready; the times, in UTC, are then ignored.</param>
    public void Init(bool isCompleted, DateTime finishTime, DateTime startTime)
    {
        HideInfo();
        EmptyRing();
        // A ready card gives the timer a time long past instead of finishTime, so there is nothing
        // left to count down.
        _timerView.InitTimer(isCompleted ? DateTime.MinValue : finishTime, DateFormatView.HouseMinutesLetter);
        // Both states write all of these values, because the same card goes back to waiting after
        // a collect.
        _rays.Alpha = _unLockTotemImage.Alpha = isCompleted ? 1 : 0;
        _lockTotemImage.Alpha = isCompleted ? 0 : 1;
        _collectButton.Enabled = isCompleted;
        if (isCompleted)
            return;

        _ring.Value = 1;
        // A finish after the start keeps the division in StepRing away from a zero or negative
        // span. Without that, or while the card is not on a stage, no loop starts and the ring
        // stays full.
        if (finishTime > startTime && Stage is { } stage)
        {
            // The token goes into a local because the lambda would otherwise read the field, which
            // a later Init may have replaced with the source of another loop.
            var stop = (_stepping = CancellationTokenSource.CreateLinkedTokenSource(Lifetime.Token)).Token;
            stage.Frames.Run(() => StepRing(stage, finishTime, startTime, stop));
        }
    }

    /// <summary>The totem trembles and wakes up. False when cancelled.</summary>
    public async Task<bool> UnLockTotem(CancellationToken stop)
    {
        HideInfo();
        _unlockEffect.Play();
        // Both discs shake alike and for as long as the delay below, so the cross-fade begins when
        // the trembling is over.
        _ = _lockTotemImage.Shake(3, seconds: 2, swings: 16);
        _ = _unLockTotemImage.Shake(3, seconds: 2, swings: 16);
        // A stop during the trembling returns before the discs, the rays or the button change.
        if (!await Stage!.Frames.Delay(2, stop))
            return false;

        _ = _lockTotemImage.FadeTo(0, FadeSeconds);
        _ = _unLockTotemImage.FadeTo(1, FadeSeconds);
        _ = _rays.FadeTo(1, FadeSeconds);
        _collectButton.Enabled = true;
        EmptyRing();
        // One second outlasts the fades by half a second, so the caller goes on with a settled
        // card. A stop here returns false although the card has already been switched to ready.
        return await Stage!.Frames.Delay(1, stop);
    }

    public void ShowInfoText(TimeSpan time)
    {
        _infoText.Text = Localization.Get("loc_totem_info_main_screen", TotemLook.Format(time));
        _infoBubble.Active = true;
    }

    public void HideInfo() => _infoBubble.Active = false;

    /// <summary>
    /// A visible bubble is closed here without an event. A hidden one is only announced, since its
    /// text needs a time that the listener supplies through ShowInfoText.
    /// </summary>
    private void OnInfoTap()
    {
        if (_infoBubble.Active)
            HideInfo();
        else
            InfoButtonEvent?.Invoke();
    }

    /// <summary>
    /// Cancelling matters as much as the zero: a loop still waiting would otherwise write its share
    /// back within a second. It may be called when no loop runs.
    /// </summary>
    private void EmptyRing()
    {
        _stepping?.Cancel();
        _ring.Value = 0;
    }

    /// <summary>Follows the clock, so that the ring is also right after a pause.</summary>
    private async Task StepRing(Stage stage, DateTime finishTime, DateTime startTime, CancellationToken stop)
    {
        // The value is written before the first delay, so the ring is right at once and not a
        // second late.
        do
        {
            // The share of the wait that is left: one hour of four gives 0.25. A clock before
            // startTime would exceed 1 and is capped. At 0.001 or less, about 14 seconds of four
            // hours, the ring snaps to 0, which also ends the loop.
            var left = (float)((finishTime - stage.Clock.Utc()) / (finishTime - startTime));
            _ring.Value = left <= 0.001f ? 0 : Math.Min(1, left);
        }
        while (_ring.Value > 0 && await stage.Frames.Delay(1, stop));
    }

    private static Box Disc(string spriteId, Gradient gradient) => new()
    {
        Width = 88, Height = 88, Anchor = Anchor.Center, Corners = Corners.Round, Gradient = gradient,
        Children = [new Picture { SpriteId = spriteId, Width = 64, Height = 64, Anchor = Anchor.Center }],
    };
}
