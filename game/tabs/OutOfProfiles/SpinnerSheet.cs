namespace Kestrune.Views;

/// <summary>A sheet that covers the lower part of the Match page while the deck is empty.</summary>
public abstract class SpinnerSheet : Box
{
    private const double TickSeconds = 1;

    private CancellationTokenSource? _countdown;

    /// <summary>The next deck is due.</summary>
    public event Action? TimerFinishedEvent;

    protected SpinnerSheet()
    {
        Width = Length.Fill;
        Anchor = Anchor.Bottom;
        Color = Colors.Paper;
        Corners = new(Sizes.PopupCorner, Sizes.PopupCorner, 0, 0);
        Shadow = Shadows.Floating with { Down = -4 };
        Solid = true;
    }

    /// <summary>Shows the time left in the label, as long as the sheet is visible.</summary>
    /// <param name="textKey">A text with a place for the time.</param>
    /// <param name="endTime">When the next deck is due, in local time. A time in the past finishes the timer at once.</param>
    protected void CountDown(Label label, string textKey, DateTime endTime)
    {
        _countdown?.Cancel();
        if (!Live)
            return;

        _countdown = new();
        var (stop, clock) = (_countdown.Token, Stage!.Clock);
        Stage.Frames.Run(async () =>
        {
            // The new deck is only dealt strictly after the end time.
            while (clock.Local() <= endTime)
            {
                label.Text = Localization.Get(textKey, (endTime - clock.Local()).ToString(@"hh\:mm\:ss"));
                if (!await Stage!.Frames.Delay(TickSeconds, stop))
                    return;
            }

            TimerFinishedEvent?.Invoke();
        });
    }

    protected override void OnActiveChanged(bool active)
    {
        if (!active)
            _countdown?.Cancel();
    }
}
