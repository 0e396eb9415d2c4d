namespace Kestrune.Data.Enums;

/// <summary>The analytics outlets. An event's mask selects those that receive it.</summary>
[Flags]
public enum AnalyticsType
{
    None = 0,
    Flurry = 1,
    Facebook = 2,
    FireBase = 8,
    Engine = 16,
    QuendraAppsFlyer = 32,

    /// <summary>In the mask of many events, but no service has this type.</summary>
    Zestiva = 64,
    All = -1,
}
