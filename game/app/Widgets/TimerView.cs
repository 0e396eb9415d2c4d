namespace Kestrune.Views;

/// <summary>A countdown label. Near the end it can warn with a colour change and a pulse.</summary>
public sealed class TimerView : Label
{
    private const string HousTimeClearFormat = @"hh\:mm\:ss";
    private const string DayTimeClearFormat = @"d\:hh\:mm";
    private const string HousTimeFormat = @"hh\h\:mm\m\:ss\s";
    private const string DayTimeFormat = @"d\d\:hh\h\:mm\m";
    private const string HousMinutesTimeFormat = @"hh\h\:mm\m";
    private const string HousMinutesTimeClearFormat = @"hh\:mm";
    private const string DayHourTimeFormat = @"d\d\ h\h";
    private const string HourMinuteTimeFormat = @"h\h\ m\m";
    private const double TickSeconds = 1;
    private const float PulseScale = 1.2f;

    private Action? _pendingStart;
    private DateTime? _finishTime;
    private DateFormatView _dateFormat;
    private int _timeWarning = -1;
    private CancellationTokenSource? _loop;
    private Tween? _tweenWarning;
    private SKColor _colorText;

    /// <summary>Raised when the time is up, but not if it had already passed at the start.</summary>
    public event Action? StopTimer;

    /// <summary>The colour near the end.</summary>
    public SKColor WarningColor { get; init; } = Colors.Red;

    /// <summary>The text between days, hours and minutes. Set it before the timer starts.</summary>
    public string Separator { get; init; } = ":";

    /// <param name="finishTime">In UTC.</param>
    /// <param name="timeWarning">Hours before the end from which it warns; -1 for never.</param>
    public void InitTimer(DateTime finishTime, DateFormatView dateFormat, int timeWarning = -1)
    {
        _timeWarning = timeWarning;
        WhenOnStage(() => Start(finishTime, dateFormat));
    }

    /// <summary>Counts from now, or from the moment it is put on the stage.</summary>
    public void InitTimer(TimeSpan duration, DateFormatView dateFormat) => WhenOnStage(() => Start(Clock.Utc() + duration, dateFormat));

    public void SetTimerDefaultValue(DateFormatView dateFormat)
    {
        _dateFormat = dateFormat;
        Show(TimeSpan.Zero);
    }

    protected override void OnEnterStage()
    {
        _pendingStart?.Invoke();
        _pendingStart = null;
    }

    protected override void OnActiveChanged(bool active)
    {
        if (!active)
            _loop?.Cancel();
        else if (_finishTime is { } finishTime)
            Count(finishTime);
    }

    private IClock Clock => Stage!.Clock;

    /// <summary>The clock comes with the stage.</summary>
    private void WhenOnStage(Action start)
    {
        if (Stage is null)
            _pendingStart = start;
        else
            start();
    }

    private void Start(DateTime finishTime, DateFormatView dateFormat)
    {
        _dateFormat = dateFormat;
        if (Clock.Utc() < finishTime)
        {
            _finishTime = finishTime;
            Count(finishTime);
            return;
        }

        _loop?.Cancel();
        _finishTime = null;
        StopWarning();
        Show(TimeSpan.Zero);
    }

    /// <summary>If the time has run out while the timer was hidden, the next tick reports the end.</summary>
    private void Count(DateTime finishTime)
    {
        _loop?.Cancel();

        // Always set the text, but only tick while live.
        Tick(finishTime);
        if (!Live)
            return;

        _loop = new();
        var stop = _loop.Token;
        Stage!.Frames.Run(() => Run(finishTime, stop));
    }

    private async Task Run(DateTime finishTime, CancellationToken stop)
    {
        while (await Stage!.Frames.Delay(TickSeconds, stop))
        {
            if (Clock.Utc() < finishTime)
            {
                Tick(finishTime);
                continue;
            }

            StopWarning();
            Show(TimeSpan.Zero);
            _finishTime = null;
            StopTimer?.Invoke();
            return;
        }
    }

    private void Tick(DateTime finishTime)
    {
        var left = finishTime > Clock.Utc() ? finishTime - Clock.Utc() : TimeSpan.Zero;
        if (_timeWarning >= 0 && left.TotalHours <= _timeWarning)
            StartWarning();
        else
            StopWarning();
        Show(left);
    }

    private void Show(TimeSpan left)
    {
        // Formats without seconds round up, so that zero is only shown when the time is up.
        if (_dateFormat is not (DateFormatView.HouseClear or DateFormatView.HouseLetter) && left.Seconds >= 1)
            left += TimeSpan.FromMinutes(1);

        Text = left.ToString(_dateFormat switch
        {
            DateFormatView.DayClear => DayTimeClearFormat,
            DateFormatView.HouseLetter => HousTimeFormat,
            DateFormatView.DayLetter => DayTimeFormat,
            DateFormatView.DayHourLetter => left.Days > 0 ? DayHourTimeFormat : HourMinuteTimeFormat,
            DateFormatView.HouseMinutesLetter => HousMinutesTimeFormat,
            DateFormatView.HouseMinutesClear => HousMinutesTimeClearFormat,
            _ => HousTimeClearFormat,
        }).Replace(":", Separator, StringComparison.Ordinal);
    }

    private void StartWarning()
    {
        if (_tweenWarning is not null)
            return;

        _colorText = Color;
        Color = WarningColor;
        _tweenWarning = this.ScaleTo(PulseScale, seconds: 1).Ease(Easing.InOutQuad).Repeat(thereAndBack: true);
    }

    private void StopWarning()
    {
        if (_tweenWarning is null)
            return;

        _tweenWarning.Stop();
        _tweenWarning = null;
        Color = _colorText;
        this.ScaleTo(1, seconds: 0.5);
    }
}
