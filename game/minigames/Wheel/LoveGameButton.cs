/*
 * Builds a wide button with a changeable icon, a glare and a small time chip at its top right
 * corner. The owner sets IsOffer to choose the icon and calls InitTimer with the matching end, and
 * takes taps and the end of the countdown from Button and Timer. SetEffect makes the icon beat and
 * the glare play.
 */
namespace Kestrune.Views;

/// <summary>The wheel's button into the love game, with the time left for the game or for its extension offer.</summary>
public sealed class LoveGameButton : Container
{
    private readonly Picture _icon;
    private readonly Box _timerChip;
    private readonly Shine _glare;
    private Tween? _beat;

    public LoveGameButton()
    {
        Width = Length.Fill;
        Children =
        [
            Button = new WhiteButton
            {
                Width = Length.Fill, ButtonSize = ButtonSize.Medium, Text = Localization.Get("loc_wheel_love_game"),
                Leading = _icon = new Picture { Width = 24, Height = 24, Margin = new(0, 0, -3, 0) },
            },
            _glare = new Shine { Corners = Corners.Round, Color = Colors.Gold.WithAlpha(0x80) },
            _timerChip = new Box
            {
                Height = 22, Color = Colors.GoldTint, Corners = Corners.Round, Shadow = Shadows.Small, Anchor = Anchor.TopRight, Margin = new(0, -13, 8, 0), TakesTaps = false, Floating = true,
                Children = [Timer = new TimerView { Separator = " ", Style = TextStyle.Tiny, Anchor = Anchor.Center, Margin = new(12, 0) }],
            },
        ];
    }

    public WhiteButton Button { get; }

    public TimerView Timer { get; }

    /// <summary>The target of flying lives.</summary>
    public Node Target => _icon;

    /// <summary>
    /// The constructor gives the icon no sprite, so this has to be set before one can show.
    /// </summary>
    public bool IsOffer
    {
        set => _icon.SpriteId = value ? "lovegame_offer_icon" : "lovegame_icon";
    }

    /// <summary>The countdown is hidden while no time is running, as before the first game.</summary>
    public void InitTimer(DateTime finishTime, int warningHours)
    {
        // The comparison is in UTC, so finishTime has to be UTC too; an end equal to now already
        // hides the chip. The clock comes from the stage, so the button has to be on one.
        _timerChip.Active = finishTime > Stage!.Clock.Utc();
        Timer.InitTimer(finishTime, DateFormatView.DayLetter, warningHours);
    }

    public void SetEffect(bool on)
    {
        // Stopping and resetting first keeps a repeated call from adding a second beat, and a beat
        // ended midway from leaving the icon enlarged.
        _beat?.Stop();
        _glare.Stop();
        _icon.Scale = Vector2.One;
        if (!on)
            return;

        _beat = _icon.ScaleTo(1.2f, Motion.Count).Ease(Easing.InOutQuad).Repeat(thereAndBack: true);
        _glare.PlayEvery(Motion.ShineEvery);
    }
}
