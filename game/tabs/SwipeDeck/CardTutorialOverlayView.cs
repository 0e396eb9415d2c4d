/*
 * Shows a hand between the words for pass and like when the player leaves the deck alone for a
 * while. StartSwipeTutorial arms it, but only once InitTimer has given it a delay. From then on a
 * touch that begins or ends goes through RescheduleTutorial, which replaces the running wait, and
 * a wait that runs out calls Show. CancelTutorial disarms it until the next start.
 */
namespace Kestrune.Views;

/// <summary>The swipe hint. Once started, it fades in after some seconds without a touch, and out again at the next touch.</summary>
public sealed class CardTutorialOverlayView : Container
{
    private const double FadeSeconds = 0.5;
    private const float HandSize = 68;

    private readonly Box _hand;
    /// <summary>
    /// Null until InitTimer, and while it is null StartSwipeTutorial leaves the hint off.
    /// </summary>
    private int? _delaySeconds;
    private bool _isStarted;
    private bool _isHeld;
    private Tween? _schedule;
    private Tween? _fade;
    private Tween? _sway;

    public CardTutorialOverlayView()
    {
        Height = HandSize;
        Alpha = 0;
        // The hint lies above the cards, so a drag that starts on it has to reach the card
        // beneath.
        TakesTaps = false;
        Children =
        [
            new Box
            {
                Width = 296, Height = 48, Anchor = Anchor.Center, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Small,
                Children =
                [
                    Half(Anchor.Left, new Icon(Icons.Back) { Width = 16, Height = 16, Color = Colors.InkSoft }, Word("loc_cards_pass", Colors.InkSoft)),
                    Half(Anchor.Right, Word("loc_cards_like", Colors.Rose), new Icon(Icons.Back) { Width = 16, Height = 16, Color = Colors.Rose, Rotation = 180 }),
                ],
            },
            _hand = new Box
            {
                Width = HandSize, Height = HandSize, Anchor = Anchor.Center, Color = Colors.Ink, Corners = Corners.Round, Border = new(Colors.Paper, 4),
                Children = [new Icon(Icons.Point) { Width = 34, Height = 34, Anchor = Anchor.Center, Color = Colors.Paper }],
            },
        ];
    }

    /// <summary>Enables the hint.</summary>
    public void InitTimer(int seconds) => _delaySeconds = seconds;

    public void StartSwipeTutorial()
    {
        // The cancel also clears _isStarted, so the flag has to be set after it.
        CancelTutorial(hide: true);
        _isStarted = _delaySeconds is not null;
        RescheduleTutorial();
    }

    public void CancelTutorial(bool hide)
    {
        _isStarted = false;
        _schedule?.Stop();
        _fade?.Stop();
        if (hide)
            Fade(0);
    }

    /// <summary>Counts the delay from its start again.</summary>
    public void RescheduleTutorial()
    {
        _schedule?.Stop();
        if (_isStarted && !_isHeld && _delaySeconds is { } seconds)
            _schedule = this.Sequence().Wait(seconds).Do(Show).Play();
    }

    protected override void OnStart()
    {
        var input = Stage!.Input;
        input.TouchEvent += InputOnTouchEvent;
        Lifetime.OnEnd(() => input.TouchEvent -= InputOnTouchEvent);
    }

    protected override void OnActiveChanged(bool active)
    {
        if (active)
            return;

        // No fade is started, since the alpha is set at once below. The hint stays disarmed when
        // the view becomes active again, until StartSwipeTutorial.
        CancelTutorial(hide: false);
        Alpha = 0;
    }

    private static Label Word(string term, SKColor color) => new() { Text = Localization.Get(term), Style = TextStyle.Number.In(color), MaxLines = 1 };

    /// <summary>
    /// Two halves of 114 in the pill of 296 leave 68 in the middle, exactly the width of the hand.
    /// </summary>
    private static Container Half(Anchor side, params Node[] content) => new()
    {
        Width = 114, Height = Length.Fill, Anchor = side,
        Children = [new Row { Anchor = Anchor.Center, Align = Align.Center, Spacing = 4, Children = content }],
    };

    private void InputOnTouchEvent(Touch touch)
    {
        if (touch.Phase == TouchPhase.Moved)
            return;

        // Kept up to date even while the hint is off, so that a start during a touch waits for the
        // finger to lift.
        _isHeld = touch.Phase == TouchPhase.Began;
        if (_isStarted && _isHeld)
            Fade(0);
        RescheduleTutorial();
    }

    private void Show()
    {
        Fade(1);

        // The hand comes to rest, so that a waiting deck costs no frames.
        _sway?.Finish();
        _sway = _hand.Shake(by: 12, seconds: 3, swings: 5);
    }

    private void Fade(float alpha)
    {
        _fade?.Stop();
        if (Alpha != alpha)
            _fade = this.FadeTo(alpha, FadeSeconds);
    }
}
