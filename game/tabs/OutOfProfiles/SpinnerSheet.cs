namespace Kestrune.Views;

/// <summary>A sheet that covers the lower part of the Match page while the deck is empty.</summary>
public abstract class SpinnerSheet : Box
{
    private const double TickSeconds = 1;

    private CancellationTokenSource? _countdown;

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
    /// <param name="endTime">In local time. One in the past finishes at once.</param>
    protected void CountDown(Label label, string textKey, DateTime endTime, Action? finished = null)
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

            finished?.Invoke();
        });
    }

    protected override void OnActiveChanged(bool active)
    {
        if (!active)
            _countdown?.Cancel();
    }
}
