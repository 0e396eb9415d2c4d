namespace Kestrune.Data.Enums;

/// <summary>The outlets of the game's reports. An event names those that get it.</summary>
[Flags]
public enum AnalyticsType
{
    None = 0,
    Flurry = 1,
    Facebook = 2,
    FireBase = 8,
    Engine = 16,
    QuendraAppsFlyer = 32,

    /// <summary>Named by many events, answered by no outlet.</summary>
    Zestiva = 64,
    All = -1,
}
