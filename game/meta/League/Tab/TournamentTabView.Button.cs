namespace Kestrune.Views.Tabs;

/// <summary>What the league adds to its tab bar button: a countdown, a lock, and a highlight for a week that the player has not seen.</summary>
public sealed partial class TournamentTabView
{
    private const float DimmedAlpha = 0.5f;
    private const double PulseSeconds = 0.6;
    private const double SlideSeconds = 0.2;

    /// <summary>A share of the tab bar must be positive.</summary>
    private const float NoShare = 0.001f;

    private readonly Box _timerParent = new() { Anchor = Anchor.Top, Margin = new(0, -6, 0, 0), Color = Colors.Ink, Corners = Corners.Round };
    private readonly TimerView _timerButton = new() { Style = TextStyle.Tiny.In(SKColors.White) with { Size = 10 }, Separator = " ", MaxLines = 1, Margin = new(5, 0) };
    private readonly Icon _iconLeagueBlock = new(Icons.Lock) { Width = 16, Height = 16, Color = Colors.Ink, Anchor = Anchor.Top, Margin = new(0, 26, 0, 0), Position = new(14, 0) };
    private readonly Shine _shine = new() { Width = 56, Height = 32, Anchor = Anchor.Top, Margin = new(0, 10, 0, 0), Corners = Corners.Round };
    private TabButton _button = null!;
    private Tween? _pulse;
    private Tween? _slide;
    private float _shownAlpha = 1;
    private bool _isHidden;

    /// <summary>Call once, before the other button operations: the main screen creates the button after this page.</summary>
    public void AttachButton(TabButton button)
    {
        _button = button;
        _timerParent.Add(_timerButton);
        button.Add(new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false, Children = [_shine, _timerParent, _iconLeagueBlock] });
    }

    public void ShowButton(bool isActive, bool isBlock)
    {
        _shownAlpha = isActive ? 1 : DimmedAlpha;
        SetHidden(false);
        _iconLeagueBlock.Active = isActive && isBlock;
        _timerParent.Active = isActive && !isBlock;
    }

    public void HideButton() => SetHidden(true);

    public void InitTimerButton(TimeSpan remaining) => _timerButton.InitTimer(NotNegative(remaining), DateFormatView.DayLetter);

    public void SetHighlightLegueButtonState(bool state)
    {
        if (state == _button.Marked)
            return;

        _button.Marked = state;
        _timerParent.Color = state ? Colors.Rose : Colors.Ink;
        _pulse?.Stop();
        _shine.Stop();
        _timerParent.Scale = Vector2.One;
        if (!state)
            return;

        _pulse = _timerParent.ScaleTo(Motion.PulseScale, PulseSeconds).Ease(Easing.InOutQuad).Repeat(thereAndBack: true);
        _shine.PlayEvery(Motion.ShineEvery);
    }

    /// <summary>The other buttons slide into the hidden one's place, so that the bar has no gap.</summary>
    private void SetHidden(bool isHidden)
    {
        SetShare(_button.Width.Value);
        if (isHidden == _isHidden)
            return;

        (_isHidden, _button.TakesTaps) = (isHidden, !isHidden);
        _slide?.Stop();
        _slide = _button.ValueTo(() => _button.Width.Value, isHidden ? NoShare : 1, SetShare, SlideSeconds).Ease(Easing.InOutQuad);
    }

    /// <summary>The button is visible only while it is wide enough for its text.</summary>
    private void SetShare(float share) =>
        (_button.Width, _button.Alpha) = (Length.Share(share), _shownAlpha * Math.Clamp((share * 4) - 3, 0, 1));
}
