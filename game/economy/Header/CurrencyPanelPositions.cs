namespace Kestrune.Data;

/// <summary>Where the header's balance stands, so that it covers nothing of the screen that asked for it.</summary>
public enum CurrencyPanelPositions
{
    /// <summary>At the top, above popups.</summary>
    DailyWindow = 0,

    /// <summary>Below the buttons of the main screen, and below popups.</summary>
    MatchTabWindow = 1,

    /// <summary>Below the buttons of the main screen, above popups.</summary>
    TotemWindow = 2,
}
