/*
 * Checks a countdown: its text formats, its end event, its behaviour while hidden and its warning
 * near the end. The constructor adds the timer to the stage of a started game and notes the game's
 * time, from which the tests calculate their ends. They then advance the game and compare the text
 * with _ends, the number of end events so far. xUnit creates a new instance for each test case, so
 * that count starts at zero.
 */
using Kestrune.Views;

namespace Kestrune.Tests.App;

public sealed class TimerViewTests : IDisposable
{
    private readonly GameDriver _game = GameDriver.Start();
    private readonly TimerView _timer = new();
    private readonly DateTime _now;
    private int _ends;

    public TimerViewTests()
    {
        _timer.StopTimer += () => _ends++;
        _game.Get<Stage>().Popups.Add(_timer);
        _now = _game.Get<IClock>().Utc();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The formats without seconds round up: 3 minutes and 4 seconds are written as 04. Those
    /// without days drop the day instead of adding 24 hours.
    /// </summary>
    [Theory]
    [InlineData(DateFormatView.HouseClear, "02:03:04")]
    [InlineData(DateFormatView.DayClear, "1:02:04")]
    [InlineData(DateFormatView.HouseLetter, "02h:03m:04s")]
    [InlineData(DateFormatView.DayLetter, "1d:02h:04m")]
    [InlineData(DateFormatView.HouseMinutesLetter, "02h:04m")]
    [InlineData(DateFormatView.HouseMinutesClear, "02:04")]
    public void The_remaining_time_is_written_in_each_format(DateFormatView format, string text)
    {
        _timer.InitTimer(new TimeSpan(1, 2, 3, 4), format);
        Assert.Equal(text, _timer.Text);
    }

    [Fact]
    public void The_end_is_reported_once_and_not_for_a_time_in_the_past()
    {
        _timer.InitTimer(_now.AddSeconds(59), DateFormatView.DayLetter);
        // Half a second is left, which still rounds up to a whole minute.
        _game.Advance(seconds: 58.5);
        Assert.Equal(("0d:00h:01m", 0), (_timer.Text, _ends));
        _game.Advance(seconds: 1.5);
        Assert.Equal(("0d:00h:00m", 1), (_timer.Text, _ends));

        // The clock is 60 seconds past _now here, so this end has already gone by and must not
        // raise the count.
        _timer.InitTimer(_now, DateFormatView.HouseClear);
        _game.Advance(seconds: 5);
        Assert.Equal(("00:00:00", 1), (_timer.Text, _ends));
    }

    [Fact]
    public void It_continues_when_it_is_shown_again()
    {
        _timer.InitTimer(_now.AddHours(1), DateFormatView.HouseClear);
        _timer.Active = false;
        _game.Advance(seconds: 60);
        // Time runs on while the timer is hidden, and the text is right before the next frame: 60
        // minutes less 60 seconds.
        _timer.Active = true;
        Assert.Equal("00:59:00", _timer.Text);
        _game.Advance(seconds: 2);
        Assert.Equal("00:58:58", _timer.Text);
    }

    [Fact]
    public void An_end_that_came_while_it_was_hidden_is_reported_when_it_is_shown_again()
    {
        _timer.InitTimer(_now.AddMinutes(1), DateFormatView.HouseClear);
        _timer.Active = false;
        _game.Advance(seconds: 90);
        Assert.Equal(0, _ends);

        _timer.Active = true;
        Assert.Equal("00:00:00", _timer.Text);
        _game.Advance(seconds: 3);
        Assert.Equal(1, _ends);
    }

    [Fact]
    public void Near_the_end_it_warns_until_there_is_more_time()
    {
        var color = _timer.Color;
        // The warning is given in hours. With 2:00:01 left it is still off; 2.5 seconds later less
        // than two hours are left.
        _timer.InitTimer(_now.AddHours(2).AddSeconds(1), DateFormatView.HouseClear, timeWarning: 2);
        Assert.Equal(color, _timer.Color);

        _game.Advance(seconds: 2.5);
        Assert.Equal(_timer.WarningColor, _timer.Color);
        Assert.NotEqual(1, _timer.Scale.X);

        // A new end further away must undo both signs of the warning, colour and scale.
        _timer.InitTimer(_now.AddHours(5), DateFormatView.HouseClear, timeWarning: 2);
        _game.Advance(seconds: 1);
        Assert.Equal(color, _timer.Color);
        Assert.Equal(1, _timer.Scale.X);
    }
}
