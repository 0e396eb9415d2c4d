namespace Kestrune.Views.Popups;

/// <summary>Counts down to the next room date and sells the rest of the wait.</summary>
public sealed class ResetVipTimerViewPopup : RoomOfferViewPopup
{
    private readonly Label _timerText = new() { Style = TextStyle.Title.In(Colors.Violet) };
    private CancellationTokenSource? _countdown;

    public event Action? TimerFinishedEvent;

    public ResetVipTimerViewPopup()
        : base("loc_reset_ar_button")
    {
        Paper.Text = Localization.Get("loc_reset_ar_resume");
        Paper.AddBelow(_timerText);
    }

    /// <param name="end">In local time.</param>
    public void InitTimer(DateTime end)
    {
        _countdown?.Cancel();
        _countdown = CancellationTokenSource.CreateLinkedTokenSource(Lifetime.Token);
        var (stage, stop) = (Stage!, _countdown.Token);
        stage.Frames.Run(async () =>
        {
            // The controller shows the view right after filling it, and only a shown view can be closed.
            if (!await stage.Frames.End(stop))
                return;

            while (end - stage.Clock.Local() is { Ticks: > 0 } left)
            {
                _timerText.Text = left.ToString(@"hh\:mm\:ss");
                if (!await stage.Frames.Delay(1, stop))
                    return;
            }

            TimerFinishedEvent?.Invoke();
        });
    }
}
