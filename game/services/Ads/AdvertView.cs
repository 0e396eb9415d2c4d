/*
 * Draws a full-screen advert from a poster and runs its timing. CountDown updates the ring, the
 * seconds and the status line while the time runs off; SayGoodbye then swaps the ring for the
 * close button and waits once more. Both rely on Run, a loop over frames that ends when the time
 * is up, when no further frame comes or when _isClosed is set. The close button sets that flag
 * through OnBack, and taking the view off the screen is left to the code that awaits these
 * methods.
 */
namespace Kestrune.Views;

/// <summary>
/// A made-up full-screen advert. A countdown ring turns into the close button at the end. Game time is paused meanwhile, so the view uses real time.
/// </summary>
internal sealed class AdvertView : OutsideView
{
    private readonly IClock _clock;
    private readonly bool _isRewarded;
    private readonly RoundButton _closeButton;
    /// <summary>
    /// Shares its place with the close button; AllowClosing switches from one to the other.
    /// </summary>
    private readonly Container _countdown;
    private readonly ProgressRing _ring;
    private readonly Label _seconds;
    private readonly Label _status;
    /// <summary>
    /// Never reset, so once the advert is closed a later Run ends at once: SayGoodbye after an
    /// early close does not wait.
    /// </summary>
    private bool _isClosed;

    public AdvertView(AdvertPoster poster, bool isRewarded, bool isPersonalized, IClock clock)
    {
        _clock = clock;
        _isRewarded = isRewarded;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Night },
            new Picture { SpriteId = poster.SpriteId, Fit = Fit.Cover, Width = Length.Fill, Height = Length.Fill },
            new Row
            {
                Width = Length.Fill, Padding = new(Sizes.PageMargin, 16, Sizes.PageMargin, 0), Align = Align.Center,
                Children =
                [
                    new Tag(Colors.Paper, Colors.InkSoft) { Text = Localization.Get("loc_advert"), Height = 24 },
                    new Container { Width = Length.Fill },
                    new Container
                    {
                        Width = Sizes.Touch, Height = Sizes.Touch,
                        Children =
                        [
                            _countdown = new Box
                            {
                                Width = Length.Fill, Height = Length.Fill, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Card,
                                Children =
                                [
                                    _ring = new ProgressRing
                                    {
                                        Width = 38, Height = 38, Anchor = Anchor.Center, Thickness = 4, Color = Colors.Rose, Track = Colors.Track,
                                    },
                                    _seconds = new Label { Style = TextStyle.Number, Anchor = Anchor.Center },
                                ],
                            },
                            _closeButton = new RoundButton(Icons.Close) { Name = "Close", Active = false },
                        ],
                    },
                ],
            },
            new Box
            {
                Anchor = Anchor.Bottom, Width = Length.Fill, Margin = new(Sizes.PageMargin), Color = Colors.Paper,
                Corners = Sizes.PopupCorner, Shadow = Shadows.Popup,
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(24, 24, 24, 20),
                        Children =
                        [
                            new Label { Text = Localization.Get(poster.Title), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            new Label { Text = Localization.Get(poster.Text), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            new Box
                            {
                                Color = Colors.RoseTint, Corners = Corners.Round, Height = 36, Margin = new(0, 8),
                                Children = [_status = new Label { Style = TextStyle.Small.In(Colors.Rose), Anchor = Anchor.Center, Margin = new(16, 0) }],
                            },
                            new Label
                            {
                                Text = Localization.Get(isPersonalized ? "loc_advert_note" : "loc_advert_note_for_all"),
                                Style = TextStyle.Tiny.In(Colors.InkSoft), TextAlign = TextAlign.Center,
                            },
                        ],
                    },
                ],
            },
        ];
        _closeButton.ClickEvent += OnBack;
    }

    /// <summary>Pauses the countdown while the game is in the background.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Replaces the countdown with the close button.</summary>
    public void AllowClosing()
    {
        // Can be called during the countdown to let the player leave early. SayGoodbye calls it
        // again, which changes nothing.
        _countdown.Active = false;
        _closeButton.Active = true;
    }

    /// <summary>Returns false if the advert was closed early.</summary>
    public Task<bool> CountDown(double seconds) => Run(seconds, left =>
    {
        // Fills from 0 towards 1: with 5 seconds in total and 2 left, 1 - 2 / 5 gives 0.6.
        _ring.Value = (float)(1 - (left / seconds));
        // Rounding up shows 3 for 2.1 seconds left. A 0 never appears, because Run calls this only
        // while time is left.
        _seconds.Text = $"{Math.Ceiling(left)}";
        _status.Text = Localization.Get(_isRewarded ? "loc_advert_reward_in" : "loc_advert_goes_on_in", Math.Ceiling(left));
    });

    /// <summary>Thanks the player, and completes when the advert is closed or the time is up.</summary>
    public Task SayGoodbye(double seconds)
    {
        AllowClosing();
        _status.Text = Localization.Get(_isRewarded ? "loc_advert_reward_earned" : "loc_advert_goes_on");
        return Run(seconds);
    }

    /// <summary>
    /// Only sets the flag, which Run checks before each new frame. A call during the countdown
    /// therefore makes CountDown return false.
    /// </summary>
    protected override void OnBack() => _isClosed = true;

    /// <summary>
    /// Subtracts the real time that passes between frames, since game time stands still under an
    /// advert. With zero or negative seconds it returns without waiting for a frame. Without
    /// showLeft the ring and the texts stay as they are.
    /// </summary>
    private async Task<bool> Run(double seconds, Action<double>? showLeft = null)
    {
        for (var left = seconds; left > 0 && !_isClosed;)
        {
            showLeft?.Invoke(left);
            var before = _clock.RealTime;
            // The view must be on a stage by now. If the wait ends without a frame, the result is
            // the same as after an early close.
            if (!await Stage!.Frames.Next(Lifetime.Token))
                return false;
            // Time spent on hold is dropped, not made up later, because the start time is taken
            // anew for each frame: with 3 seconds left, a hold of 10 seconds still leaves 3.
            if (!IsHeld)
                left -= (_clock.RealTime - before).TotalSeconds;
        }

        // The flag decides, not the time: closing in the very frame in which the time runs out
        // still counts as closed.
        return !_isClosed;
    }
}
