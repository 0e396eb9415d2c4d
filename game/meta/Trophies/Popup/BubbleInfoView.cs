namespace Kestrune.Views;

/// <summary>A speech bubble over a tapped medal or reward. It hides itself after a moment.</summary>
public sealed class BubbleInfoView : Container
{
    private const double ShownSeconds = 3;
    private const float TailSize = 12;
    private const float ScreenMargin = 8;

    /// <summary>A body narrower than this stays centred over its target.</summary>
    private const float ShiftedWidth = 70;

    private readonly Box _tale;
    private readonly Box _bubble;
    private readonly Label _text;
    private Node? _lastMedal;
    private Tween? _hideTimer;

    public BubbleInfoView()
    {
        Width = Height = Length.Fill;
        TakesTaps = Active = false;
        Children =
        [
            _tale = new Box { Width = TailSize, Height = TailSize, Rotation = 45, Corners = 2, Color = Colors.Ink },
            _bubble = new Box
            {
                Color = Colors.Ink, Solid = true, Corners = Sizes.SmallCorner, MinSize = new(45, 0), MaxSize = new(maxWidth: 300),
                Children = [_text = new Label { Style = TextStyle.Small.In(Colors.Paper), TextAlign = TextAlign.Center, Anchor = Anchor.Center, Margin = new(10) }],
            },
        ];
    }

    /// <summary>A second tap on the same medal hides the bubble.</summary>
    public void Show(Node medal, int medalIndex, string text)
    {
        var wasShown = medal == _lastMedal;
        Hide();
        if (wasShown)
            return;

        (_lastMedal, _text.Text, Active) = (medal, text, true);
        LayoutNow();

        // The outer slots' bubbles lean towards the middle one.
        var size = _bubble.Size;
        var shift = size.X < ShiftedWidth ? 0 : (1 - Math.Min(medalIndex, 2)) * (size.X / 3 - 20);
        var tip = FromCanvas(new(medal.CanvasRect.MidX, medal.CanvasRect.Top - TailSize / 2));
        _tale.Position = tip - new Vector2(TailSize / 2);
        _bubble.Position = new(Math.Clamp(tip.X - size.X / 2 + shift, ScreenMargin, Size.X - size.X - ScreenMargin), tip.Y - size.Y);
        HideWithDelay();
    }

    public void Hide()
    {
        _hideTimer?.Stop();
        (_lastMedal, Active) = (null, false);
    }

    private void HideWithDelay() => _hideTimer = this.Sequence().Wait(ShownSeconds).Play().Then(Hide);
}
