namespace Kestrune.Data.Enums;

/// <summary>Countdown formats. Formats without days drop them: 26 hours are shown as 02.</summary>
public enum DateFormatView
{
    /// <summary>02:03:04</summary>
    HouseClear = 0,

    /// <summary>1:02:04</summary>
    DayClear = 1,

    /// <summary>02h:03m:04s</summary>
    HouseLetter = 2,

    /// <summary>1d:02h:04m</summary>
    DayLetter = 3,

    /// <summary>02h:04m</summary>
    HouseMinutesLetter = 4,

    /// <summary>02:04</summary>
    HouseMinutesClear = 5,

    /// <summary>13d 4h, and on the last day 4h 27m: short enough for a round button.</summary>
    DayHourLetter,
}
